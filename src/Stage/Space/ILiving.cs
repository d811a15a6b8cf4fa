namespace Stage;

/// A component that moves what is below it for no other reason than that it lives. Where the processor draws, that alone is no reason to draw a garden anew.
public interface ILiving;
