namespace Hollyrest;

/// The friend no longer needs the seed pack.
public class NurtureSeedPackRequestTimedOutPopup : Panel
{
    public new sealed record Data(string Name);
}
