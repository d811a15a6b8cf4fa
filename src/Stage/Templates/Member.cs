using System.Reflection;

namespace Stage;

/// A field or property that markup and copies can set, private and readonly ones too.
sealed class Member(MemberInfo info, bool isPublic) : Trait
{
    Access? access;
    bool? canCopyAsIs;

    public string Name { get; } = NameOf(info);
    public bool IsPublic => isPublic;
    public Type Type { get; } = info is PropertyInfo property ? property.PropertyType : ((FieldInfo)info).FieldType;
    public MemberInfo Info => info;
    public override Member Target => this;

    Access Accessor => access ??= info switch
    {
        PropertyInfo { DeclaringType.IsValueType: false } property =>
            (Access)Activator.CreateInstance(typeof(PropertyAccess<,>).MakeGenericType(property.DeclaringType!, property.PropertyType), property)!,
        PropertyInfo property => new SlowPropertyAccess(property),
        _ => new FieldAccess((FieldInfo)info),
    };

    public object? Get(object owner) => Accessor.Get(owner);
    public void Set(object owner, object? value) => Accessor.Set(owner, value);

    public override void Copy(Component from, Component to, CloneMap clones)
    {
        if (canCopyAsIs ??= CloneMap.CanCopyAsIs(Type)) Accessor.Copy(from, to);
        else Set(to, clones.MapToCopy(Get(from)));
    }

    /// Get-only properties are reached through the field behind them.
    static string NameOf(MemberInfo info) => info.Name is ['<', .. var name] ? name[..name.IndexOf('>')] : info.Name;

    public override string ToString() => $"{info.DeclaringType!.Name}.{Name}";

    abstract class Access
    {
        public abstract object? Get(object owner);
        public abstract void Set(object owner, object? value);
        public virtual void Copy(object from, object to) => Set(to, Get(from));
    }

    sealed class FieldAccess(FieldInfo field) : Access
    {
        public override object? Get(object owner) => field.GetValue(owner);
        public override void Set(object owner, object? value) => field.SetValue(owner, value);
    }

    sealed class SlowPropertyAccess(PropertyInfo property) : Access
    {
        public override object? Get(object owner) => property.GetValue(owner);
        public override void Set(object owner, object? value) => property.SetValue(owner, value);
    }

    sealed class PropertyAccess<TOwner, T>(PropertyInfo property) : Access where TOwner : class
    {
        readonly Func<TOwner, T> get = property.GetMethod!.CreateDelegate<Func<TOwner, T>>();
        readonly Action<TOwner, T> set = property.SetMethod!.CreateDelegate<Action<TOwner, T>>();

        public override object? Get(object owner) => get((TOwner)owner);
        public override void Set(object owner, object? value) => set((TOwner)owner, (T)value!);
        public override void Copy(object from, object to) => set((TOwner)to, get((TOwner)from));
    }
}
