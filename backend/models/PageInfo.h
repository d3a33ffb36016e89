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
        type.Field("page", &PageInfo::Page, "Page")
            .Field("limit", &PageInfo::Limit, "Limit")
            .Field("count", &PageInfo::Count, "Count")
            .Field("maxPage", &PageInfo::MaxPage, "MaxPage");
    }
};

}
