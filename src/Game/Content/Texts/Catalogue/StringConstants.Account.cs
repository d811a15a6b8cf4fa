namespace Hollyrest;

public static partial class StringConstants
{
    public static class Account
    {
        public static string DeleteAccount => Loc.Get("DeleteAccount");
        public static string Account_Deletion => Loc.Get("Account_Deletion");
        public static string DeleteAccountPopupTitle => Loc.Get("DeleteAccountPopupTitle");
        public static string DeleteAccountPopupBoldBody => Loc.Get("DeleteAccountPopupBoldBody");
        public static string DeleteAccountPopupBody => Loc.Get("DeleteAccountPopupBody");
        public static string DeleteAccountPopupRedBody => Loc.Get("DeleteAccountPopupRedBody");
        public static string NoLongerExists => Loc.Get("Account_Gone");
        public static string DeleteUser => Loc.Get("DeleteUser");
        public static string SureToDeleteUser => Loc.Get("SureToDeleteUser");
    }
}
