using System.Numerics;

namespace Hollyrest;

/// Decides where the entries of a section of a list stand, one after the other.
public interface IContainerLayout
{
    Container? Container { get; set; }
    LayoutOptions Options { get; }

    /// The place of the next entry.
    Rect GetRect(Layout? template, object? data);

    /// Starts anew at the very beginning of the list.
    void Clear();

    /// Starts a section behind what the list holds by now.
    void Init(Container container);
}
