namespace Hollyrest;

public static partial class StringConstants
{
    public static class Quantity
    {
        public static string K => Unit("Quantity_K");
        public static string M => Unit("Quantity_M");
        public static string B => Unit("Quantity_B");
        public static string T => Unit("Quantity_T");
    }
}
