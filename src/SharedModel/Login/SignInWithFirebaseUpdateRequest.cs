using ProtoBuf;

namespace Kinloft.Common.SignInWithFirebase;

[ProtoContract]
public class SignInWithFirebaseUpdateRequest : Request
{
    [ProtoMember(1)] public string? FirebaseToken { get; set; }
}
