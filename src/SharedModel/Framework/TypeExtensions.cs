namespace Kinloft.Common;

public static class TypeExtensions
{
    public static bool IsImplementationOf(this Type baseType, Type interfaceType) => baseType.GetInterfaces().Contains(interfaceType);

    /// Without signs that a name can't have: a list of texts is a List_String.
    public static string GetFriendlyName(this Type type) => type.IsGenericType
        ? $"{type.Name.Split('`')[0]}_{string.Join("_", type.GetGenericArguments().Select(GetFriendlyName))}"
        : type.Name;
}
