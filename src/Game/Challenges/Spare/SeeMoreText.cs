namespace Hollyrest;

/// Link below a list that has more entries.
public class SeeMoreText : Layout
{
    public readonly Label Words = null!;

    public void PressedSeeMore() => Log.LogChannel("See More");
}
