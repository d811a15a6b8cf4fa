using Kinloft.Common.Infrastructure.Serialization;
using ProtoBuf.Meta;

namespace Kinloft.Client.Services;

/// The serializer for everything that the client sends, receives and keeps.
public class ClientProtobufSerializer(TypeModel model) : ProtobufSerializer(model), IServerEventsSerializer;
