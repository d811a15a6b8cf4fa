namespace Hollyrest;

public static partial class StringConstants
{
    public static class GenericConfirmationPopup
    {
        public static string CancelButton => Cancel;
        public static string AcceptButton => Yes;
    }
}
