namespace Hollyrest;

/// Kinds of filters for items. The lower-case names of most are also columns of the items table, so they can't be renamed alone.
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
