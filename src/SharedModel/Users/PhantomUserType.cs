namespace Kinloft.Common;

/// How somebody was invited who doesn't play yet.
public enum PhantomUserType
{
    Facebook = 1,
    SMS = 2,
    Email = 3,
}
