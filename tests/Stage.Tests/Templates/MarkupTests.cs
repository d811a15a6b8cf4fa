using System.Numerics;
using Stage;

public class MarkupTests : StageTest
{
    enum Mood { Calm, Wild }

    sealed record Prize(int Currency, SceneObject Icon) { public string Text = ""; }

    sealed class GiftView : Component
    {
        public readonly Label title = null!;
        readonly SceneObject picture = null!;
        readonly List<Label> lines = null!;
        public Button Close { get; } = null!;
        public Mood Mood;
        public Curve? Pace;
        public Ease? Ease;
        public Vector2[] Spots = [];
        public List<Prize> Prizes = [];
        public SceneObject? Row;
        public SceneObject? Marker;
        public int Closed;
        public string? Untouched;

        public SceneObject Picture => picture;
        public List<Label> Lines => lines;

        void OnClosePressed() => Closed++;
    }

    [KeptInCopies]
    abstract class Pill : Component
    {
        readonly Label caption = null!;
        public string Text { get => caption.Text; set => caption.Text = value; }
        public int Pressed;
        void OnPressed() => Pressed++;
    }

    sealed class CoinPill : Pill;

    sealed record PopupSettings(Curve Opening, float Seconds);

    sealed class Shelf : Component { public SceneObject? Row; }

    sealed class Twice : Component { public int Value; }

    public MarkupTests()
    {
        Templates.Source = new TemplateTexts();
        Templates.Translate = key => $"<{key}>";
    }

    static SceneObject Parse(string text) => Templates.Parse(text) ?? throw new InvalidOperationException("nothing was built");

    const string Gift = """
        <GiftView mood="wild" pace="0 0, 0.5 1 2, 1 1" ease="OutBack" spots="1 2, 3 4" marker="#spot">
          <prizes>
            <Prize currency="2" icon="#coin" text="$Coins"/>
            <Prize currency="7" icon="#spot"/>
          </prizes>
          <row><Label name="row" text="a row"/></row>
          <Label field="title" text="$GiftTitle" size="44" width="300"/>
          <Image field="picture" name="coin" size="284 100"/>
          <Label field="lines" text="one"/>
          <Label field="lines" text="two"/>
          <Button field="close" pressed="OnClosePressed" Mask.radius="12">
            <With><CanvasGroup alpha="0.5"/><Twice value="1"/><Twice value="2"/></With>
            <Object name="spot" anchor="top stretch" margin="10 20 30 0" height="40"/>
          </Button>
        </GiftView>
        """;

    [Fact]
    public void A_view_finds_its_fields_filled()
    {
        var template = Parse(Gift);
        Assert.True(template.IsTemplate);
        var view = template.Get<GiftView>()!;
        Assert.Equal(("<GiftTitle>", 44f, 300f), (view.title.Text, view.title.Size, view.title.Rectangle.Width));
        Assert.Equal(("coin", new Vector2(284, 100)), (view.Picture.Name, view.Picture.Rectangle!.Size));
        Assert.Equal(["one", "two"], view.Lines.Select(line => line.Text));
        Assert.Equal((Mood.Wild, 1f, Ease.OutBack), (view.Mood, view.Pace!.At(0.5f), view.Ease));
        Assert.Equal([new(1, 2), new(3, 4)], view.Spots);
        Assert.Equal([(2, "coin", "<Coins>"), (7, "spot", "")], view.Prizes.Select(prize => (prize.Currency, prize.Icon.Name, prize.Text)));
        Assert.Equal("a row", view.Row!.Get<Label>()!.Text);
        Assert.Null(view.Row.Parent);
        Assert.Equal((0.5f, 12f), (view.Close.Get<CanvasGroup>()!.Alpha, view.Close.Get<Mask>()!.Radius.Largest));
        Assert.Equal([1, 2], view.Close.Object.AllBelow<Twice>().Select(one => one.Value));
    }

    [Fact]
    public void A_property_can_lead_to_a_child_and_a_base_class_has_its_own_fields()
    {
        var template = Parse("""<CoinPill text="$Coins"><Label field="caption"/><Button pressed="OnPressed"/></CoinPill>""");
        Assert.Equal("<Coins>", template.Below<Label>()!.Text);
        var copy = template.Copy().Get<CoinPill>()!;
        copy.Text = "12";
        Assert.Equal("12", copy.Object.Copy().Below<Label>()!.Text);
        copy.Object.Below<Button>()!.Press();
        Assert.Equal(1, copy.Pressed);
    }

    [Fact]
    public void Copies_are_tied_to_themselves()
    {
        var template = Parse(Gift);
        template.Get<GiftView>()!.Untouched = "template only";
        Templates.Translate = key => $"[{key}]";
        var first = template.Copy().Get<GiftView>()!;
        first.title.Text = "changed";
        first.Mood = Mood.Calm;
        var second = first.Object.Copy().Get<GiftView>()!;

        Assert.Equal("[GiftTitle]", template.Copy().Get<GiftView>()!.title.Text);
        Assert.Equal(("changed", Mood.Calm, null), (second.title.Text, second.Mood, second.Untouched));
        Assert.Same(second.Object, second.title.Object.Parent);
        Assert.Same(second.Picture, second.Prizes[0].Icon);
        Assert.NotSame(first.Prizes[0], second.Prizes[0]);
        Assert.Same(second.Object, second.Lines[1].Object.Parent);
        Assert.Same(template.Get<GiftView>()!.Row, second.Row);
        second.Close.Press();
        Assert.Equal((0, 1), (first.Closed, second.Closed));
    }

    [Theory]
    [InlineData("""size="200 100" """, -100, -50, 200, 100)]
    [InlineData("", -200, -300, 400, 600)]
    [InlineData("""margin="10 20 30 40" """, -190, -260, 360, 540)]
    [InlineData("""anchor="top stretch" height="88" margin="24 16" """, -176, 196, 352, 88)]
    [InlineData("""anchor="right bottom" size="50 60" margin="0 0 5 7" """, 145, -293, 50, 60)]
    [InlineData("""anchor="left top" size="50 60" position="10 -10" """, -190, 230, 50, 60)]
    [InlineData("""anchor="left stretch" width="50" """, -200, -300, 50, 600)]
    [InlineData("""anchor="0 0 0.5 1" """, -200, -300, 200, 600)]
    public void A_rectangle_is_placed_in_few_words(string attributes, float x, float y, float width, float height)
    {
        var screen = Parse($"""<Object size="400 600"><Object name="box" {attributes}/></Object>""");
        Assert.Equal(new Rect(x, y, width, height), screen.Find("box")!.Rectangle!.WorldArea);
    }

    [Fact]
    public void A_template_can_be_measured_before_it_is_copied()
    {
        var row = Parse("""<Column width="300" padding="20" spacing="10"><Label text="one"/><Object size="50 60"/></Column>""");
        float line = row.Below<Label>()!.HeightFor(260);
        Assert.Equal(20 + line + 10 + 60 + 20, row.Rectangle!.Height, 0.01f);
        Assert.Equal(row.Rectangle.Size, row.Copy().Rectangle!.Size);
    }

    [Theory]
    [InlineData("""height="88" """, 100, 88)]
    [InlineData("""hug="none" height="88" """, 100, 88)]
    [InlineData("""hug="both" width="300" """, 300, 60)]
    [InlineData("""hug="both" size="300 88" """, 300, 88)]
    public void A_written_size_goes_before_what_the_contents_need(string attributes, float width, float height)
    {
        string row = $"""<Row {attributes}><Object size="50 60"/></Row>""";
        Assert.Equal(new Vector2(width, height), Parse(row).Rectangle!.Size);
        Assert.Equal(height, Parse($"""<Column size="600 400">{row}<Object/></Column>""").Children[0].Rectangle!.Height);
    }

    [Fact]
    public void Things_in_space_come_from_the_same_markup()
    {
        var garden = Parse("""<Object flat="false" position="1 2 3"><Sun name="sun" rotation="50 330 0" layer="9" color="#FF0000"/></Object>""");
        var sun = garden.Find("sun")!;
        Assert.Null(sun.Rectangle);
        Assert.Equal((9, new Vector3(1, 2, 3), new Color(1, 0, 0)), (sun.Layer, sun.Position, sun.Get<Sun>()!.Color));
        Assert.Equal(330, sun.LocalAngles.Y, 0.01f);
    }

    [Fact]
    public void A_file_can_hold_a_record()
    {
        Templates.Source = new TemplateTexts(
            ("Settings/Popups", """<PopupSettings opening="0 0.1, 1 1" seconds="0.4"/>"""),
            ("Settings/Wrong", """<PopupSettings second="1"/>"""));
        var settings = Templates.Read<PopupSettings>("Settings/Popups")!;
        Assert.Equal((0.4f, 0.1f), (settings.Seconds, settings.Opening.At(0)));
        Assert.Empty(Templates.LoadAll("Settings/"));
        Assert.Equal(["Settings/Wrong.xml, line 1: PopupSettings has no \"second\". Did you mean \"Seconds\"?"], TakeErrors());
    }

    [Fact]
    public void A_file_can_bring_its_own_assets_which_may_have_the_name_of_a_colour()
    {
        Templates.Source = new TemplateTexts(("Styles", """<Styles><Values Bench="#4E9F3D"/></Styles>"""));
        var seed = SceneObject.Template("seed", flat: false);
        var bench = new Material("bench");
        var garden = Templates.Parse("""<Object flat="false"><MeshRenderer sharedMaterials="Bench, Bench"/><Shelf row="Seed"/></Object>""", "garden",
            (type, name) => (type.Name, name) switch { ("Material", "Bench") => bench, ("SceneObject", "Seed") => seed, _ => null })!;
        Assert.Equal([bench, bench], garden.Below<MeshRenderer>()!.SharedMaterials);
        Assert.Same(seed, garden.Below<Shelf>()!.Row);
    }

    [Fact]
    public void An_asset_may_have_the_name_of_a_colour()
    {
        Templates.Source = new TemplateTexts(("Styles", """<Styles><Values gem="#8A6FD1"/></Styles>"""));
        var stone = Picture.Broken;
        var image = Templates.Parse("""<Image picture="gem" color="gem"/>""", "purse",
            (type, name) => type == typeof(Picture) && name == "gem" ? stone : null)!.Get<Image>()!;
        Assert.Equal((stone, Color.Parse("#8A6FD1")), (image.Picture, image.Color));
    }

    [Fact]
    public void Styles_and_parts_are_written_once()
    {
        Templates.Source = new TemplateTexts(
            ("Styles", """
                <Styles>
                  <Values leaf="#4E9F3D" ink="#2B3A2B" gap="16"/>
                  <Label color="ink" size="28"/>
                  <Label style="heading" size="44" bold="true"/>
                  <Button style="primary" heldScale="0.9" height="88">
                    <With><Box color="leaf" radius="gap"/></With>
                    <Icon if="{icon}" kind="{icon}"/>
                    <Label text="{text|OK}" color="white"/>
                  </Button>
                </Styles>
                """),
            ("Parts/BuyButton", """<Button style="primary" text="Buy {what}" width="300"><Label name="price" text="{price}"/></Button>"""),
            ("UI/Shop", """
                <Object>
                  <Label name="title" style="heading" text="Shop"/>
                  <BuyButton name="seeds" what="seeds" price="12" height="100" Box.radius="8"/>
                  <Button name="ok" style="primary" icon="Check"/>
                </Object>
                """));
        var shop = Templates.Load("Shop")!;
        var title = shop.Find("title")!.Get<Label>()!;
        Assert.Equal((44f, true, Color.Parse("#2B3A2B")), (title.Size, title.Bold, title.Color));
        var seeds = shop.Find("seeds")!;
        Assert.Equal(new Vector2(300, 100), seeds.Rectangle!.Size);
        Assert.Equal((0.9f, 8f, Color.Parse("#4E9F3D")), (seeds.Get<Button>()!.HeldScale, seeds.Get<Box>()!.Radius.Largest, seeds.Get<Box>()!.Color));
        Assert.Equal(["Buy seeds", "12"], seeds.AllBelow<Label>().Select(label => label.Text));
        var ok = shop.Find("ok")!;
        Assert.Equal(("Check", "OK"), (ok.Below<Icon>()!.Kind, ok.Below<Label>()!.Text));
        Assert.Equal(16, Styles.Get<float>("gap"));
        Assert.Equal(["Parts/BuyButton", "UI/Shop"], Templates.LoadAll().Select(one => one.Path));
    }

    [Fact]
    public void Templates_may_name_each_other_but_not_stand_in_themselves()
    {
        Templates.Source = new TemplateTexts(
            ("A", """<Shelf row="B"/>"""),
            ("B", """<Shelf row="A"/>"""),
            ("C", """<Object><C/></Object>"""),
            ("D", """<E/>"""),
            ("E", """<D/>"""));
        var a = Templates.Load("A")!;
        Assert.Same(a, a.Get<Shelf>()!.Row!.Get<Shelf>()!.Row);
        Assert.Empty(Templates.Load("C")!.Children);
        Assert.Null(Templates.Load("D"));
        Assert.Equal(["C.xml, line 1: \"C\" stands in itself.", "E.xml, line 1: \"D\" stands in itself."], TakeErrors());
    }

    [Theory]
    [InlineData("""<Labell/>""", "2: There is no component and no template \"Labell\". Did you mean \"Label\"?")]
    [InlineData("""<Label txt="a"/>""", "2: Label has no \"txt\". Did you mean \"Text\"?")]
    [InlineData("""<Label field="titel"/>""", "2: No view above has a field \"titel\" for this. Did you mean \"title\"?")]
    [InlineData("""<Label style="headin"/>""", "2: There is no style \"headin\" for Label.")]
    [InlineData("""<Label size="big"/>""", "2: \"big\" is no number.")]
    [InlineData("""<Image fit="covr"/>""", "2: There is no Fit \"covr\": there are Stretch, Contain, Cover.")]
    [InlineData("""<Label color="leef"/>""", "2: \"leef\" is no colour: write it as #RRGGBB or #RRGGBBAA.")]
    [InlineData("""<Button pressed="OnClose"/>""", "2: No view above has a method \"OnClose\".")]
    [InlineData("""<GiftView marker="#nowhere"/>""", "2: There is no SceneObject \"#nowhere\".")]
    [InlineData("""<GiftView row="Rows/None"/>""", "2: There is no template \"Rows/None\".")]
    [InlineData("""<Object template="Rows/None"/>""", "2: There is no template \"Rows/None\".")]
    [InlineData("""<Label anchor="upper"/>""", "2: \"upper\" is no anchor: write left, center, right, top, middle, bottom or stretch.")]
    public void A_mistake_is_one_error_with_its_line_and_the_rest_is_built(string mistake, string message)
    {
        var view = Parse($"<GiftView>\n{mistake}\n<Label field=\"title\" text=\"fine\"/></GiftView>");
        Assert.Equal("fine", view.Get<GiftView>()!.title.Text);
        Assert.Equal([$"markup.xml, line {message}"], TakeErrors());
    }

    [Fact]
    public void A_field_that_stays_empty_is_a_mistake()
    {
        Parse("""<GiftView><Label field="title"/><Label field="lines"/></GiftView>""");
        Assert.Equal(["markup.xml, line 1: Nothing fills \"picture\", \"Close\" of GiftView: "
            + "name it in the field attribute of an element, or let it be null."], TakeErrors());
    }

    [Fact]
    public void A_file_that_is_missing_or_no_markup_gives_null_and_one_error()
    {
        Templates.Source = new TemplateTexts(("UI/GiftPopup", "<Object>\n<Label</Object>"));
        Assert.Null(Templates.Load("GiftPopop"));
        Assert.Null(Templates.Load("GiftPopup"));
        Assert.Null(Templates.Load("GiftPopup"));
        Assert.Null(Templates.Parse(string.Concat(Enumerable.Repeat("<Object>", 100_000))));
        var errors = TakeErrors();
        Assert.Equal("There is no template \"GiftPopop\". Did you mean \"GiftPopup\"?", errors[0]);
        Assert.StartsWith("UI/GiftPopup.xml, line 2: ", errors[1]);
        Assert.StartsWith("markup.xml, line 1: The elements are nested too deeply.", errors[2]);
        Assert.Equal(3, errors.Count);
    }

    class Brittle : Component
    {
        public Brittle() => throw new FormatException("It breaks");
    }

    [Fact]
    public void A_component_that_cannot_be_made_says_why_itself() =>
        Assert.Equal("It breaks", Assert.Throws<FormatException>(static () => Templates.Parse("<Brittle/>")).Message);
}
