using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A season pass: its picture, its name, and how long there is time.
public class SeasonPassGroup : Layout<SeasonPassData>
{
    readonly SeasonPassNameTag? nameTag;
    readonly ImageLoader? image;
    readonly Label? timerLabel;

    public bool InfoPopupTextVariation { get; set; }

    // {passName} and {timeRemaining} are filled in.
    public string TimerString { get => field ?? StringConstants.SeasonPass.PopupTimeHeader; set; }
    public string TimerStringInfoPopup { get => field ?? StringConstants.SeasonPass.PopupTimeHeader; set; }
    public string TimerStringNewUser { get => field ?? StringConstants.SeasonPass.PopupTimeHeaderNewUser; set; }
    public string FinishedString { get => field ?? StringConstants.SeasonPass.PopupTimeHeaderClosed; set; }

    protected override void Take(SeasonPassData seasonPass)
    {
        nameTag?.SetData(seasonPass);
        image?.SetData(seasonPass.ImagePath);
        SetTimer();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        SetTimer();
    }

    public void SetTimer()
    {
        if (timerLabel is null || Shown is not { } pass) return;
        string template = pass.IsExpired ? FinishedString
            : pass.IsNewUserPass ? TimerStringNewUser
            : InfoPopupTextVariation ? TimerStringInfoPopup
            : TimerString;
        TmpUtils.SetTextAndHeight(timerLabel, SafeSet.Format(template, "passName", pass.CMSData.Name, "timeRemaining", TextFormat.ToRemainingTime(pass.End))!);
    }

    public override void Clear()
    {
        base.Clear();
        image?.Clear();
    }
}
