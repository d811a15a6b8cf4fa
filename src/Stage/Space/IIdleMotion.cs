namespace Stage;

/// Marks a component that only adds idle movement to the objects below it. With software rendering, such movement doesn't cause a garden to be drawn again.
public interface IIdleMotion;
