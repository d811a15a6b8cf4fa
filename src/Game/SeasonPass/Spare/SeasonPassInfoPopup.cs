namespace Hollyrest;

/// Small variant of the popup that offers a season pass.
public class SeasonPassInfoPopup : SeasonPassInfoPopupV2
{
    protected override string GetPrizeInfo(SeasonPassData pass) => StringConstants.SeasonPass.PopupPrizeInfo;
}
