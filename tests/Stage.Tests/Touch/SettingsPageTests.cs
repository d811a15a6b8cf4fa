using System.Numerics;
using Stage;

/// Tests a page of styled controls through touches, from top to bottom.
public class SettingsPageTests : TouchTest
{
    const string Styles = """
        <Styles>
          <Values ink="#2B3A2B" quiet="#6E7F6E" leaf="#4E9F3D" track="#E6E3D5" shade="#2B3A2B24"/>
          <Label color="ink"/>
          <Any style="card"><With><Box color="#FFFFFF" radius="24" shadows="0 -5 20 shade"/></With></Any>
          <TextField style="field">
            <With><Box color="#FFFFFF" radius="24" outlineWidth="2" outlineColor="track"/></With>
            <Object margin="20">
              <With><Mask/></With>
              <Highlight field="selection" color="#4E9F3D40"/>
              <Label field="placeholder" text="{hint}" align="{align|left}" color="quiet"/>
              <Label field="label" align="{align|left}"/>
              <Image field="caret" color="leaf" size="3 40"/>
            </Object>
          </TextField>
        </Styles>
        """;

    const string Page = """
        <SettingsPage>
          <With><Image color="#F7F4EA"/></With>
          <Object margin="32 84">
            <With><Column spacing="32" stretch="true"/></With>
            <TextField field="name" style="field" hint="Your name" height="88"/>
            <TextField field="diary" style="field" hint="What grew today?" kind="Lines" align="topLeft" height="190"/>
            <Slider field="volume" height="64">
              <Box color="track" radius="6" anchor="middle stretch" height="12">
                <Box field="fill" color="leaf" radius="6"/>
                <Box field="handle" color="#FFFFFF" radius="22" size="44 44" shadows="0 0 12 shade"/>
              </Box>
            </Slider>
            <Toggle field="night" height="64">
              <With><Box color="track" radius="32"/></With>
              <Box field="mark" color="leaf" radius="32"/>
            </Toggle>
            <DropDown field="language" style="card" height="88" options="English, Deutsch, Français">
              <Label field="caption" margin="28 0" align="left"/>
              <Object field="list" style="card" anchor="top stretch" pivot="0.5 1" position="0 -100">
                <With><Column stretch="true"/></With>
                <DropDownRow field="row" height="76">
                  <Label field="label" margin="28 0" align="left"/>
                  <Icon field="mark" kind="Check" color="leaf" anchor="right" size="32 32" margin="0 0 28 0"/>
                </DropDownRow>
              </Object>
            </DropDown>
          </Object>
          <ScrollView field="list" style="card" anchor="bottom stretch" height="540" margin="32 40" softEdge="60">
            <With><Mask radius="24"/></With>
            <Label anchor="top stretch" height="1600" margin="28 0" align="topLeft" lineHeight="2.4" text="{beds}"/>
          </ScrollView>
        </SettingsPage>
        """;

    sealed class SettingsPage : Component
    {
        public readonly TextField name = null!, diary = null!;
        public readonly Slider volume = null!;
        public readonly Toggle night = null!;
        public readonly DropDown language = null!;
        public readonly ScrollView list = null!;
    }

    sealed class Files : ITemplateSource
    {
        public string? Read(string path) => path == "Styles" ? Styles : null;
        public IEnumerable<string> Paths => ["Styles"];
    }

    readonly SettingsPage page;

    public SettingsPageTests()
    {
        Templates.Source = new Files();
        string beds = string.Join("&#10;", Enumerable.Range(1, 20).Select(number => $"Bed {number}"));
        page = Templates.Parse(Page.Replace("{beds}", beds))!.Copy(Root).Get<SettingsPage>()!;
    }

    [Fact]
    public void Every_control_answers_the_finger_and_the_keys()
    {
        Finger.Tap(page.name);
        Keyboard.Type("Zoë van den Berg");
        Finger.Tap(page.diary);
        Keyboard.Type("Tulips and a very long line that has to go on below.");
        Keyboard.Press(Key.Enter);
        Keyboard.Type("花が咲いた");
        Frames(60);
        var corner = page.diary.Rectangle.WorldArea.Position;
        Finger.Drag(corner + new Vector2(60, 150), corner + new Vector2(300, 110));
        Save("controls-writing");
        Finger.Tap(Vector2.Lerp(page.volume.Rectangle.WorldCorners.LowerLeft, page.volume.Rectangle.WorldCorners.UpperRight, 0.7f));
        Finger.Tap(page.night);
        Finger.Drag(new(300, 100), new(300, 260));
        Finger.Tap(page.language);
        Frames(30);
        Save("controls-open");
        Finger.Tap(page.language.List!.Children[2]);
        Frames(30);

        Assert.Equal("Zoë van den Berg", page.name.Text);
        Assert.Equal("Tulips and a very long line that has to go on below.\n花が咲いた", page.diary.Text);
        Assert.Equal(0.7f, page.volume.Value, 0.01f);
        Assert.True(page.night.IsOn);
        Assert.Equal("Deutsch", page.language.Caption!.Text);
        Assert.False(page.language.IsOpen);
        Assert.InRange(page.list.Content.AnchoredPosition.Y, 140, 700);
    }

    /// Saves a picture in artifacts beside the test program, to be checked by eye.
    void Save(string picture) => Root.Get<Canvas>()!.SavePng(Path.Combine(AppContext.BaseDirectory, "artifacts", $"{picture}.png"), 750, 1624);
}
