namespace Hollyrest.Backend.Content;

[Flags]
public enum Hue : long
{
    White = 1,
    Cream = 2,
    Yellow = 4,
    Orange = 8,
    Red = 16,
    Pink = 32,
    Purple = 64,
    Blue = 128,
    Green = 256,
    Brown = 512,
    Grey = 1024,
    Black = 2048,
}
