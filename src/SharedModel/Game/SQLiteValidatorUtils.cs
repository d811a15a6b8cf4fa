namespace Verrow.Common.Utils;

/// Tells what a content table's column holds by the name of its type.
public static class SQLiteValidatorUtils
{
    public static bool IsValidInt(string? typeName) => typeName is "Int64" or "Int32" or "Byte";

    public static bool IsValidString(string? typeName) => typeName is "String";

    public static bool IsValidBool(string? typeName) => typeName is "Bool";
}
