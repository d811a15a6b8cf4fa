namespace Hollyrest;

/// Which icons lie over the garden: those of slots that are empty, none, or all.
public enum IconViewState { ShowUnfilled, ShowNone, ShowAll }
