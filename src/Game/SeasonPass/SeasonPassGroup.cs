using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A season pass: its picture, its name, and how long there is time.
public class SeasonPassGroup : Layout
{
    readonly SeasonPassNameTag? nameTag;
    readonly ImageLoader? image;
    readonly Label? timerLabel;

    SeasonPassData? seasonPass;

    /// For the popup that explains the pass.
    public bool InfoPopupTextVariation { get; set; }

    // {passName} and {timeRemaining} are filled in.
    public string TimerString { get => field ?? StringConstants.SeasonPass.PopupTimeHeader; set; }
    public string TimerStringInfoPopup { get => field ?? StringConstants.SeasonPass.PopupTimeHeader; set; }
    public string TimerStringNewUser { get => field ?? StringConstants.SeasonPass.PopupTimeHeaderNewUser; set; }
    public string FinishedString { get => field ?? StringConstants.SeasonPass.PopupTimeHeaderClosed; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref seasonPass)) return;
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
        if (timerLabel is null || seasonPass is not { } pass) return;
        string template = pass.IsExpired ? FinishedString : pass.IsNewUserPass ? TimerStringNewUser : InfoPopupTextVariation ? TimerStringInfoPopup : TimerString;
        TmpUtils.SetTextAndHeight(timerLabel, SafeSet.Format(template, "passName", pass.CMSData.Name, "timeRemaining", TextFormat.ToRemainingTime(pass.End))!);
    }

    public override void Clear()
    {
        base.Clear();
        seasonPass = null;
        image?.Clear();
    }
}
