namespace Kinloft.Common;

public enum PlayerType : sbyte
{
    Human,
    Bot,
    Supernatural,
    LoadTesting,
}
