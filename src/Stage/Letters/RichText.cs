using System.Globalization;
using System.Text;

namespace Stage;

/// Reads the tags in a text: b, i, u, br, nobr, color, size, font, voffset, cspace, link and sprite.
/// Whatever else stands between angle brackets is text.
sealed class RichText
{
    const char Placeholder = '\uFFFC';

    readonly StringBuilder text = new();
    readonly List<TextSpan> spans = [];
    readonly Stack<(string Tag, TextStyle Before)> open = [];
    TextStyle style;

    RichText(TextStyle style) => this.style = style;

    public static (string Text, TextSpan[] Spans) Parse(string source, TextStyle style, bool tags)
    {
        var reader = new RichText(style);
        reader.Read(source, tags);
        return (reader.text.ToString(), [.. reader.spans]);
    }

    void Read(string source, bool tags)
    {
        for (int i = 0; i < source.Length; i++)
        {
            char letter = source[i] == '\t' ? ' ' : source[i];
            if (letter == '\r') continue;
            if (tags && letter == '<' && source.IndexOf('>', i) is var end and > 0 && Apply(source.AsSpan(i + 1, end - i - 1))) i = end;
            else if (Symbols.Find(letter) is { } symbol) Add(letter, style with { Symbol = symbol });
            else Add(letter, style);
        }
    }

    void Add(char letter, TextStyle look)
    {
        // Two symbols in a row are two spans, though they look the same.
        if (spans.Count == 0 || spans[^1].Style != look || look.Symbol is not null) spans.Add(new(text.Length, look));
        text.Append(letter);
    }

    /// False when it is no tag.
    bool Apply(ReadOnlySpan<char> tag)
    {
        if (tag is ['/', .. var closed]) return Close(closed.ToString().ToLowerInvariant());
        int equals = tag.IndexOf('=');
        string name = (equals < 0 ? tag : tag[..equals]).Trim().ToString().ToLowerInvariant();
        string value = equals < 0 ? "" : tag[(equals + 1)..].Trim().ToString();
        if (name == "br") { Add('\n', style); return true; }
        if (name == "sprite") return AddSprite(value);
        if (Change(name, value.Trim('"')) is not { } changed) return false;
        open.Push((name, style));
        style = changed;
        return true;
    }

    TextStyle? Change(string name, string value) => name switch
    {
        "b" => style with { Font = style.Font.Emboldened },
        "i" => style with { IsItalic = true },
        "u" => style with { IsUnderlined = true },
        "nobr" => style with { IsNonBreaking = true },
        "link" => style with { Link = value },
        "color" when ReadColor(value) is { } color => style with { Color = color },
        "size" when Length(value) is { } size => style with { Size = size },
        "voffset" when Length(value) is { } rise => style with { Rise = rise },
        "cspace" when Length(value) is { } spacing => style with { Spacing = spacing },
        "font" => style with { Font = Font.Find(value) ?? style.Font },
        _ => null,
    };

    /// Closes a tag, together with all tags that were opened after it.
    bool Close(string name)
    {
        if (!open.Any(one => one.Tag == name)) return name is "b" or "i" or "u" or "nobr" or "link" or "color" or "size" or "voffset" or "cspace" or "font";
        (string Tag, TextStyle Before) last;
        while ((last = open.Pop()).Tag != name) { }
        style = last.Before;
        return true;
    }

    bool AddSprite(string value)
    {
        string[] parts = value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0 || !int.TryParse(parts[0], out int number)) return false;
        var symbol = Symbols.Find(number) ?? new("HelpCircleOutline") { Number = number };
        string? tint = parts.FirstOrDefault(static part => part.StartsWith("color="))?[6..];
        if (tint is not null && ReadColor(tint) is { } color) symbol = symbol with { Color = color };
        Add(Placeholder, style with { Symbol = symbol });
        return true;
    }

    static Color? ReadColor(string value) => Color.TryParseNameOrHex(value, out var color) ? color : null;

    /// Reads a length in canvas units, or relative to the current size, such as "1.2em" or "80%".
    float? Length(string value)
    {
        float unit = 1;
        if (value.EndsWith("em")) (value, unit) = (value[..^2], style.Size);
        else if (value.EndsWith('%')) (value, unit) = (value[..^1], style.Size / 100);
        return float.TryParse(value, CultureInfo.InvariantCulture, out float number) ? number * unit : null;
    }
}
