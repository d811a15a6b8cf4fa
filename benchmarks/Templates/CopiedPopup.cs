using Stage;

namespace Benchmarks;

/// A popup of 200 objects copied from its template, compared with the same built by code.
public sealed class CopiedPopup : IMeasure
{
    const int Rows = 66;

    public string Name => "copies";
    public double Limit => 2.5;

    public double Ratio()
    {
        var canvas = Canvas.Create().Object;
        string row = """<Object size="600 80"><Box color="#FFFFFF" radius="24"/><Label text="A row" size="22" margin="24 0"/></Object>""";
        var template = Templates.Parse($"<Object><Object>{string.Concat(Enumerable.Repeat(row, Rows))}</Object></Object>")!;
        return SideBySide.Ratio(() => template.Copy(canvas).DestroyNow(), () => Build(canvas).DestroyNow());
    }

    static SceneObject Build(SceneObject canvas)
    {
        var popup = new SceneObject("popup", canvas);
        popup.Rectangle!.Fill();
        var list = new SceneObject("list", popup);
        list.Rectangle!.Fill();
        for (int i = 0; i < Rows; i++)
        {
            var row = new SceneObject("row", list);
            row.Rectangle!.SizeDelta = new(600, 80);
            var box = new SceneObject("box", row).Add<Box>();
            (box.Color, box.Radius) = (Color.White, 24);
            box.Rectangle.Fill();
            var label = new SceneObject("label", row).Add<Label>();
            (label.Text, label.Size) = ("A row", 22);
            label.Rectangle.Fill(24);
        }
        return popup;
    }
}
