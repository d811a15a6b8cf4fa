namespace Kinloft.Common;

/// Channel through which somebody who doesn't play yet was invited.
public enum PhantomUserType
{
    Facebook = 1,
    SMS = 2,
    Email = 3,
}
