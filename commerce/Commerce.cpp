#include "commerce/Commerce.h"

void addCommerce() {}
