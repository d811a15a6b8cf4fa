using Stage;

public class LinkSchemeTests
{
    [Fact]
    public void A_desktop_on_Linux_learns_which_program_opens_the_links()
    {
        if (!OperatingSystem.IsLinux()) return;
        string folder = Directory.CreateTempSubdirectory("stage").FullName;
        string? before = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        try
        {
            LinkScheme.Register("gardentest", """/home/lea/My "50%" games/Garden""");
            string[] entry = File.ReadAllLines(Path.Combine(folder, "applications", "gardentest.desktop"));
            Assert.Contains("MimeType=x-scheme-handler/gardentest;", entry);
            Assert.Contains("""Exec="/home/lea/My \\"50%%\\" games/Garden" %u""", entry);

            LinkScheme.Register("gardentest", "/opt/garden-1.2/Garden");
            Assert.Contains("Exec=/opt/garden-1.2/Garden %u", File.ReadAllLines(Path.Combine(folder, "applications", "gardentest.desktop")));
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", before);
            TestFolder.Delete(folder);
        }
    }
}
