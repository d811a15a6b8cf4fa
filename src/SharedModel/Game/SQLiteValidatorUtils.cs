namespace Verrow.Common.Utils;

/// Checks the column types of content tables by the names of the types.
public static class SQLiteValidatorUtils
{
    public static bool IsValidInt(string? typeName) => typeName is "Int64" or "Int32" or "Byte";

    public static bool IsValidString(string? typeName) => typeName is "String";

    public static bool IsValidBool(string? typeName) => typeName is "Bool";
}
