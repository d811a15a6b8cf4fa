using System.Reflection;
using ProtoBuf;
using ProtoBuf.Meta;
using ProtoBuf.Serializers;

namespace Verrow.Client.Serializers;

/// Creates the protobuf-net model of all messages from their attributes. Each type is added on first use.
public static class Serializers
{
    /// Lowest field number of the subtypes in most type hierarchies. Their messages repeat the fields inherited from the root type.
    const int FirstSubtypeField = 100000;

    public static TypeModel Model { get; } = Create();

    public static RuntimeTypeModel Create()
    {
        var model = RuntimeTypeModel.Create("Messages");
        model.UseImplicitZeroDefaults = false;
        // Threads wait for each other while the model is extended, instead of running into a timeout.
        model.MetadataTimeoutMilliseconds = int.MaxValue;
        model.AddSerializer(typeof(Dictionary<,>), typeof(Maps));
        model.AfterApplyDefaultBehaviour += (_, added) => Complete(added.MetaType);
        return model;
    }

    static void Complete(MetaType message)
    {
        if (RepeatsInheritedFields(message.Type)) AddInheritedFields(message);

        // A newer server may send subtypes that this version doesn't know. They are deserialised as the hierarchy's fallback type.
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

    /// Serialises maps as lists of key-value pairs that leave out nothing but null. The maps of protobuf-net omit zeros, pack lists and add missing keys.
    static class Maps
    {
        /// Called by protobuf-net, which finds this method by name.
        public static RepeatedSerializer<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>> Create<TKey, TValue>() where TKey : notnull =>
            RepeatedSerializer.CreateEnumerable<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>>();
    }
}
