namespace Hollyrest;

/// A plant as it grows.
public class NurtureProgressPopup : Panel
{
    public sealed class NurturePopupData
    {
        public NurtureData? NurtureData { get; set; }
        public NurtureCollectionData? CollectionData { get; set; }

        /// The plant has just reached a stage, and the player wants to see how.
        public bool GrowthAnimationPending { get; set; }

        /// The garden item has never been won before.
        public bool IsNew { get; set; }
    }
}
