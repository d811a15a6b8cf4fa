using Stage;

namespace Hollyrest.Backend.Content;

static class IconPicture
{
    public static byte[] Draw(string kind, string color, int size) =>
        Png.Draw(size, size, canvas => new Icon { Kind = kind, Color = Color.Parse(color) }.Draw(canvas, new(0, 0, size, size)));
}
