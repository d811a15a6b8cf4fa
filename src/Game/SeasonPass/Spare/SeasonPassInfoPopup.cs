namespace Hollyrest;

/// The offer of a pass in a small popup, for where the large one would be too much.
public class SeasonPassInfoPopup : SeasonPassInfoPopupV2
{
    protected override string GetPrizeInfo(SeasonPassData pass) => StringConstants.SeasonPass.PopupPrizeInfo;
}
