namespace Kinloft.Common;

public static class TypeExtensions
{
    public static bool IsImplementationOf(this Type baseType, Type interfaceType) => baseType.GetInterfaces().Contains(interfaceType);

    /// Name of the type in a form that is valid as an identifier: a list of strings becomes List_String.
    public static string GetFriendlyName(this Type type) => type.IsGenericType
        ? $"{type.Name.Split('`')[0]}_{string.Join("_", type.GetGenericArguments().Select(GetFriendlyName))}"
        : type.Name;
}
