namespace Hollyrest;

public static partial class StringConstants
{
    public static class ReportUser
    {
        public static string Report => Loc.Get("Report");
        public static string ReportHeader => Loc.Get("ReportHeader");
        public static string ReportBody => Loc.Get("ReportBody");
        public static string ReportSubmittedBody => Loc.Get("ReportSubmittedBody");
    }
}
