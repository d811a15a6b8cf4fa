namespace Kinloft.Common;

/// The outside sign-in providers.
public enum SsoType
{
    Facebook = 1,
    Google = 2,
    Amazon = 3,
    GoogleNew = 4,
    GooglePlayGame = 5,
    GameCenter = 6,
    SignInWithApple = 7,
    Firebase = 8,

    /// The publisher's own identity account.
    AldervaneIdentity = 9,
}
