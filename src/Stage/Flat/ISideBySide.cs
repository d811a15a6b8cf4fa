namespace Stage;

/// Marks a container whose children don't overlap, so that their shadows can all be drawn beneath all of the children.
public interface ISideBySide;
