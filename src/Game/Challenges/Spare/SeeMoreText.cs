namespace Hollyrest;

/// Stands below a list that has more.
public class SeeMoreText : Layout
{
    public readonly Label Words = null!;

    public void PressedSeeMore() => Log.LogChannel("See More");
}
