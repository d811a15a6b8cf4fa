namespace Stage;

/// Rows, columns and grids that have to place their children anew before anyone reads a place.
static class Arrangement
{
    public static void Changed(Rectangle rectangle) { }
    public static void Settle() { }
}
