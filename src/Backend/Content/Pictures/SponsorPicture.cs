using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest.Backend.Content;

/// Draws the logo of a sponsor: an icon with the name beside it.
static class SponsorPicture
{
    const int Width = 720, Height = 180;

    static readonly Color ink = Color.Parse("#8A4A1E");

    public static byte[] Draw(Sponsor sponsor) => Png.Draw(Width, Height, canvas =>
    {
        new Icon { Kind = sponsor.Icon, Color = MaterialColors.Brass.Low }.Draw(canvas, new(0, 0, Height, Height));
        Font.Bold.Write(canvas, sponsor.Title, new(Height + 20, Height * 0.67f), size: 88, ink);
    });
}
