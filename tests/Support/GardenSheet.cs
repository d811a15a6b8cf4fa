using Stage;

/// Contact sheet that is saved in artifacts/gardens beside the test program.
sealed class GardenSheet(string name, int size, int columns) : ContactSheet(size, size, columns)
{
    public void Save() => Save(Path.Combine(AppContext.BaseDirectory, "artifacts", "gardens", name + ".png"));
}
