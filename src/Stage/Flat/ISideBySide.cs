namespace Stage;

/// Places its children side by side, so that none covers another: their shadows fall on the ground beneath all of them.
public interface ISideBySide;
