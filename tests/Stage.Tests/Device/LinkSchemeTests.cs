using Stage;

public class LinkSchemeTests : IDisposable
{
    const string Home = "XDG_DATA_HOME", Programs = "PATH";

    readonly string folder = Directory.CreateTempSubdirectory("stage").FullName;
    readonly (string? Home, string? Programs) before = (Environment.GetEnvironmentVariable(Home), Environment.GetEnvironmentVariable(Programs));

    public LinkSchemeTests()
    {
        Environment.SetEnvironmentVariable(Home, folder);
        Environment.SetEnvironmentVariable(Programs, folder);
    }

    string Entry => Path.Combine(folder, "applications", "gardentest.desktop");

    /// Adds a fake xdg-mime, the program that tells the desktop which application opens a link.
    void AddDesktop()
    {
        string program = Path.Combine(folder, "xdg-mime");
        File.WriteAllText(program, "#!/bin/sh\n");
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
    }

    [Theory]
    [InlineData("""/home/lea/My "50%" games/Garden""", """Exec="/home/lea/My \\"50%%\\" games/Garden" %u""")]
    // Quotation marks are left out where possible, because some programs that open links can't read them.
    [InlineData("/home/jörg/garden-1.2/Garden", "Exec=/home/jörg/garden-1.2/Garden %u")]
    public void A_desktop_on_Linux_learns_which_program_opens_the_links(string program, string line)
    {
        if (!OperatingSystem.IsLinux()) return;
        AddDesktop();
        LinkScheme.Register("gardentest", program);
        string[] entry = File.ReadAllLines(Entry);
        Assert.Contains("MimeType=x-scheme-handler/gardentest;", entry);
        Assert.Contains(line, entry);
    }

    [Fact]
    public void A_desktop_that_comes_later_learns_it_too()
    {
        if (!OperatingSystem.IsLinux()) return;
        LinkScheme.Register("gardentest", "/opt/Garden");
        Assert.False(File.Exists(Entry));
        AddDesktop();
        LinkScheme.Register("gardentest", "/opt/Garden");
        Assert.True(File.Exists(Entry));
    }

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(Home, before.Home);
        Environment.SetEnvironmentVariable(Programs, before.Programs);
        TestFolder.Delete(folder);
    }
}
