using System.Reflection;
using ProtoBuf;
using ProtoBuf.Meta;
using ProtoBuf.Serializers;

namespace Verrow.Client.Serializers;

/// Declares every message to protobuf-net as its attributes say, each when it is first met.
public static class Serializers
{
    /// The subtypes of most families have fields from here up, and repeat their root's own fields inside.
    const int FirstSubtypeField = 100000;

    public static TypeModel Model { get; } = Create();

    public static RuntimeTypeModel Create()
    {
        var model = RuntimeTypeModel.Create("Messages");
        model.UseImplicitZeroDefaults = false;
        model.MetadataTimeoutMilliseconds = int.MaxValue;
        model.AddSerializer(typeof(Dictionary<,>), typeof(Maps));
        model.AfterApplyDefaultBehaviour += (_, added) => Complete(added.MetaType);
        return model;
    }

    static void Complete(MetaType message)
    {
        if (RepeatsInheritedFields(message.Type)) AddInheritedFields(message);

        // A newer server may send subtypes that this client has never heard of: they arrive as the family's unknown one.
        if (message.Type.IsAbstract && SubtypeAt(message.Type, FirstSubtypeField) is { } unknown)
            message.SetFactory(new Func<object>(New<object>).Method.GetGenericMethodDefinition().MakeGenericMethod(unknown));
    }

    static bool RepeatsInheritedFields(Type type) =>
        type.BaseType is { } root && !Subtypes(root).Any(subtype => subtype.KnownType == type && subtype.Tag < FirstSubtypeField);

    static void AddInheritedFields(MetaType message)
    {
        for (var type = message.Type.BaseType; type is not null; type = type.BaseType)
            foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
                if (property.GetCustomAttribute<ProtoMemberAttribute>() is { } member && message[member.Tag] is null)
                    message.AddField(member.Tag, property.Name);
    }

    static Type? SubtypeAt(Type root, int field) => Subtypes(root).FirstOrDefault(subtype => subtype.Tag == field)?.KnownType;

    static IEnumerable<ProtoIncludeAttribute> Subtypes(Type root) => root.GetCustomAttributes<ProtoIncludeAttribute>(inherit: false);

    static object New<T>() where T : new() => new T();

    /// A map travels as a list of its pairs, which leave out nothing but null. Protobuf-net's own maps leave out zeros, pack lists and make up keys.
    static class Maps
    {
        /// Found by its name.
        public static RepeatedSerializer<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>> Create<TKey, TValue>() where TKey : notnull =>
            RepeatedSerializer.CreateEnumerable<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>>();
    }
}
