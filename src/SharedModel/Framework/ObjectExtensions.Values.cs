using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Kinloft.Common;

public static partial class ObjectExtensions
{
    public static T ThrowIfNull<T>(this T? value, string variableName) => value ?? throw new ArgumentException($"Value is Null: {variableName}");

    public static T ThrowIf<T>(this T value, bool check, string message, params object?[] args) =>
        check ? throw new ArgumentException(string.Format(CultureInfo.InvariantCulture, message, args)) : value;

    public static T NotNull<T>(this T? value) where T : new() => value ?? new();

    public static TValue SafeValue<T, TValue>(this T? parent, Func<T, TValue> getter, TValue defaultValue) =>
        parent is null ? defaultValue : getter(parent);

    public static List<T> ConvertElementToList<T>(this T? element) => element is null ? [] : [element];

    public static T? Coerce<T>(this object? value) => TypeUtility.ChangeType<T>(value);

    public static string AsString(this object? instance, string defaultText = "") => instance?.ToString() ?? defaultText;

    public static bool IsNumber(this object value) => TypeUtility.IsNumeric(value.GetType());

    /// Copies all public properties that can be read and written. The target must have the source's type, or one derived from it.
    public static void MemberwiseCloneTo(this object source, object dest)
    {
        foreach (var property in source.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property is { CanRead: true, CanWrite: true } && property.GetIndexParameters() is []) property.SetValue(dest, property.GetValue(source));
    }

    /// Password hash of old records (unsalted MD5), only for comparison: it is easy to crack. New passwords are hashed by Passwords.cs in the server.
    public static string HashPassword(this string s) => Encoding.ASCII.GetString(MD5.HashData(Encoding.ASCII.GetBytes(s)));
}
