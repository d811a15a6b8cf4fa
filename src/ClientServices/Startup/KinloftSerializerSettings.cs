using ProtoBuf.Meta;
using Stage;

namespace Kinloft.Client.Services;

/// Loads the protobuf model of the game's messages from a separate assembly, which is found by its name.
public class KinloftSerializerSettings
{
    /// Name of the game; by default, that of the product.
    public string Game { get => field.Length > 0 ? field : Product.Name.Replace(" ", ""); set; } = "";

    /// File name of the assembly. The protobuf model is a class with the same name.
    public string OutputFilename { get => field.Length > 0 ? field : $"{Game}.Client.Serializers.dll"; set; } = "";

    public TypeModel LoadModel()
    {
        string name = Path.GetFileNameWithoutExtension(OutputFilename);
        var type = Type.GetType($"{name}, {name}")
            ?? AppDomain.CurrentDomain.GetAssemblies().Select(module => module.GetType(name)).OfType<Type>().FirstOrDefault()
            ?? throw new InvalidOperationException($"Failed to load {OutputFilename} - you should generate it with the Tools menu and rebuild - "
                + "if this is a device build, then ensure it is being included in the build (e.g. check link.xml)");
        return type.IsAssignableTo(typeof(TypeModel)) ? (TypeModel)Activator.CreateInstance(type)!
            : throw new InvalidOperationException($"Failed to instantiate {OutputFilename} - you should regenerate serializers in the Tools menu and rebuild.");
    }
}
