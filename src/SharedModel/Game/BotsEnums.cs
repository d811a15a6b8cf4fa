namespace Verrow.Common.Bots;

public static class BotsEnums
{
    public enum VerrowAiTypes
    {
        Default,
        Available,
        NotAvailable,
    }

    public enum VerrowBehaviorProfiles
    {
        Default,
    }
}
