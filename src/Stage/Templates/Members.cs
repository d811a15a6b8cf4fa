using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Stage;

/// The members of a type that markup and copies can set, and its constructor. Cached per type.
sealed class Members
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Members> known = [];

    readonly Type type;
    readonly ILookup<string, Member> byName;
    readonly ConstructorInvoker? constructor;
    readonly object?[] arguments = [];
    IReadOnlyList<Member>? required;

    Members(Type type)
    {
        this.type = type;
        All = [.. Lineage(type).SelectMany(DeclaredMembers).OrderByDescending(member => member.IsPublic)];
        byName = All.ToLookup(member => member.Name, StringComparer.OrdinalIgnoreCase);
        Kept = [.. All.Where(IsKept)];
        if (type.IsAbstract || type.ContainsGenericParameters) return;
        // Takes the shortest constructor, as members are set afterwards. The copy constructor of a record doesn't count.
        var shortest = type.GetConstructors(Own)
            .Where(one => !one.GetParameters().Any(parameter => parameter.ParameterType == type))
            .MinBy(one => one.GetParameters().Length);
        if (shortest is null) return;
        constructor = ConstructorInvoker.Create(shortest);
        arguments = [.. shortest.GetParameters().Select(parameter => parameter.HasDefaultValue ? parameter.DefaultValue : null)];
    }

    public static Members Of(Type type) => known.GetOrAdd(type, static type => new(type));

    /// Public ones first, those of the type itself before inherited ones.
    public IReadOnlyList<Member> All { get; }

    /// What every copy takes over.
    public IReadOnlyList<Member> Kept { get; }

    /// Fields that only a template can fill, and that have to be filled: readonly ones that may not be null.
    public IReadOnlyList<Member> Required => required ??= [.. All.Where(IsRequired)];

    /// Members of this name; upper and lower case don't matter.
    public IEnumerable<Member> Named(string name) => byName[name];

    public object Create() =>
        constructor is null ? RuntimeHelpers.GetUninitializedObject(type)
        : arguments.Length == 0 ? CreateWithoutArguments()
        : constructor.Invoke(arguments.AsSpan())!;

    /// Activator.CreateInstance is faster the first time, because it needs no compilation, but it wraps exceptions.
    object CreateWithoutArguments()
    {
        try { return Activator.CreateInstance(type, nonPublic: true)!; }
        catch (TargetInvocationException exception)
        {
            ExceptionDispatchInfo.Throw(exception.InnerException!);
            throw;
        }
    }

    static IEnumerable<Type> Lineage(Type type)
    {
        for (var one = type; one is not null && one != typeof(object) && one != typeof(Component); one = one.BaseType) yield return one;
        if (type.IsAssignableTo(typeof(Component))) yield return typeof(Component);
    }

    static IEnumerable<Member> DeclaredMembers(Type type)
    {
        if (type == typeof(Component)) return [new(type.GetProperty(nameof(Component.Enabled))!, isPublic: true)];
        var properties = type.GetProperties(Own)
            .Where(property => property is { CanRead: true, CanWrite: true } && property.GetIndexParameters().Length == 0 && !IsOverride(property))
            .Select(property => new Member(property, property.SetMethod!.IsPublic)).ToList();
        var fields = type.GetFields(Own)
            .Where(field => !properties.Exists(property => field.Name == $"<{property.Name}>k__BackingField"))
            .Select(field => new Member(field, field.IsPublic));
        // Templates can't set non-public members of this assembly's own types.
        return properties.Concat(fields).Where(member => member.IsPublic || type.Assembly != typeof(Members).Assembly);
    }

    /// The property it overrides is a member already.
    static bool IsOverride(PropertyInfo property) => property.GetMethod!.GetBaseDefinition() != property.GetMethod;

    static bool IsKept(Member member) => member.Info.DeclaringType == typeof(Component)
        || (member.Info is PropertyInfo property && (property.IsDefined(typeof(KeptInCopiesAttribute))
            || (member.IsPublic && !member.Type.IsAssignableTo(typeof(Delegate))
                && property.DeclaringType!.IsDefined(typeof(KeptInCopiesAttribute), inherit: false))));

    static bool IsRequired(Member member) => member is { Type.IsValueType: false, Info: FieldInfo { IsInitOnly: true } field }
        && new NullabilityInfoContext().Create(field).ReadState == NullabilityState.NotNull;
}
