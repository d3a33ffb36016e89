#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Models {

// Which part of a long list an answer holds.
struct PageInfo {
    int Page = 0;
    int Limit = 0;
    int Count = 0;
    int MaxPage = 0;

    static void Members(auto& type) {
        type.Field("page", &PageInfo::Page)
            .Field("limit", &PageInfo::Limit)
            .Field("count", &PageInfo::Count)
            .Field("maxPage", &PageInfo::MaxPage);
    }
};

}
