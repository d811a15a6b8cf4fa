namespace Verrow.Common.Constants;

public static class ConstNurture
{
    /// The type of a plant that comes out of a collection.
    public const int DefultCollectionBasedTypeId = 1001;
}
