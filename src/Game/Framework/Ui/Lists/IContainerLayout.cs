using System.Numerics;

namespace Hollyrest;

/// Decides where the entries of a section of a list stand, one after the other.
public interface IContainerLayout
{
    Container? Container { get; set; }
    LayoutOptions Options { get; }

    /// The rectangle of the next entry. Each call advances the layout.
    Rect GetRect(Layout? template, object? data);

    /// Starts anew at the very beginning of the list.
    void Clear();

    /// Starts a section after the current entries of the list.
    void Init(Container container);
}
