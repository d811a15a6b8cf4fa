namespace Hollyrest;

public static partial class StringConstants
{
    public static class Time
    {
        public static string Day => Unit("Time_Day");
        public static string Days => Unit("Time_Days");
        public static string Hours => Unit("Time_Hours");
        public static string Hour => Unit("Time_Hour");
        public static string DaysShort => Unit("Time_DaysShort");
        public static string HoursShort => Unit("Time_HoursShort");
        public static string MinutesShort => Unit("Time_MinutesShort");
        public static string SecondsShort => Unit("Time_SecondsShort");
        public static string DayNumberThSuffix => Unit("Time_DayNumberThSuffix");
        public static string DayNumberStSuffix => Unit("Time_DayNumberStSuffix");
        public static string DayNumberNdSuffix => Unit("Time_DayNumberNdSuffix");
        public static string DayNumberRdSuffix => Unit("Time_DayNumberRdSuffix");
    }
}
