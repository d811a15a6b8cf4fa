namespace Hollyrest;

/// What was in a box of seed packs.
public class NurtureSeedPackBoxPopup : Panel
{
    public sealed class PopupData
    {
        public int BoxId { get; set; }
        public SeedPackBoxCMSData? BoxCMSData { get; set; }

        /// A plant for each pack; it may be the same one twice.
        public List<int> NurtureIds { get; set; } = [];

        public bool WasSentByFriend { get; set; }
        public int SenderID { get; set; }
    }
}
