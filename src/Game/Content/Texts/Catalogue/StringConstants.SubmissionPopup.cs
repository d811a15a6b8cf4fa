namespace Hollyrest;

public static partial class StringConstants
{
    public static class SubmissionPopup
    {
        public static string Title => Loc.Get("SubmissionPopup_Title");
        public static string TitleForOne => Loc.Get("SubmissionPopup_TitleForOne");
        public static string DefaultMessage => Loc.Get("SubmissionPopup_DefaultMessage");
        public static string RequiredForChallengeMessage => Loc.Get("SubmissionPopup_RequiredForChallengeMessage");
    }
}
