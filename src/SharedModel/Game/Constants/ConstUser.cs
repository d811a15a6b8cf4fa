namespace Verrow.Common.Constants;

public static class ConstUser
{
    public const float DefaultUserRating = 1;
}
