namespace Hollyrest;

/// What one can look for items by. The lower-case names are columns of the items.
public enum FilterType
{
    Null,
    Spawner,
    Requirement,
    Category,
    Type,
    Climate,
    Trait,
    Pattern,
    Style,
    Material,
    Color,
    Collection,
}
