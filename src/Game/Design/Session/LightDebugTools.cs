using System.Globalization;

namespace Hollyrest;

/// Debug commands and menu entries for a garden's light.
static class LightDebugTools
{
    const string Shadows = "Debug Toggles/Shadow";
    const float Step = 0.1f;

    static int currentLight;

    static SceneData? Scene => GlobalData.DesignData?.SceneData;
    static Surroundings? Around => Scene?.Around;

    /// The sun first, then the lamps.
    static List<Component> Lights =>
        Scene is { Sun: var sun, Object: { } garden } ? [.. new Component?[] { sun }.OfType<Component>(), .. garden.AllBelow<Lamp>(inactive: true)] : [];
    static Component? Light => Lights.ElementAtOrDefault(currentLight);

    public static void Add()
    {
        DebugMenu.AddCommand("light", _ => Output.Info($"Lights found:\n{string.Join("\n", Lights.Select(Describe))}\n{DescribeSky()}\n"
            + "alight, rlight and dlight with a number change the ambient, reflected and direct light."));
        DebugMenu.AddCommand("alight", static text => Set("Ambient", text, SetAmbient));
        DebugMenu.AddCommand("rlight", static text => Set("Reflection", text, SetReflection));
        DebugMenu.AddCommand("dlight", static text => Set("Directional", text, static value => Scene?.Sun?.Intensity = value));
        DebugMenu.AddCommand("sdata", static _ => Output.Info($"Scene Data: {Scene?.Name}\nSkybox: {Around?.Sky}\n{DescribeSky()}\n{Around?.Hour}"));
        DebugMenu.AddLabel("Climate/Skybox Details", DescribeSky);
        DebugMenu.AddLabel("Climate/Current Light Details", static () => Describe(Light));
        DebugMenu.AddButton("Climate/Select Next Light", () => currentLight = Lights is { Count: > 0 } lights ? (currentLight + 1) % lights.Count : 0);
        DebugMenu.AddButton("Climate/Update Global Illumination", static () => GlobalData.RenderManager?.SetDirty());
        DebugMenu.AddButton("Climate/Toggle Light", () => Show(() => Light?.Enabled = !Light.Enabled));
        foreach (float step in (ReadOnlySpan<float>)[Step, -Step])
        {
            string sign = step > 0 ? "+0.1" : "-0.1";
            DebugMenu.AddButton($"Climate/{sign} Ambient Intensity", () => SetAmbient(Around?.AmbientIntensity + step ?? 0));
            DebugMenu.AddButton($"Climate/{sign} Reflection Intensity", () => SetReflection(Around?.ReflectionIntensity + step ?? 0));
            DebugMenu.AddButton($"Climate/{sign} Light Intensity", () => Show(() => Brighten(Light, step)));
        }
    }

    public static void AddShadowButtons()
    {
        foreach (var (name, resolution) in new[] { ("Ultra", 8192), ("High", 4096), ("Medium", 2048), ("Low", 1024), ("Very Low", 512) })
            AddShadowButton(name, sun => { sun.ShadowResolution = resolution; return $"Shadow Quality {name}"; });
        AddShadowButton("Toggle", static sun => $"Shadows: {sun.CastsShadows = !sun.CastsShadows}");
        AddShadowButton("Toggle Update", static sun => $"Shadows are kept: {sun.KeepsShadows = !sun.KeepsShadows}");
        AddShadowButton("TogglePCSS", static sun => $"PCSS: {(sun.ShadowSoftness = sun.ShadowSoftness > 0 ? 0 : 1) > 0}");
        AddShadowButton("Samples(int)", static sun => $"Samples: {sun.ShadowSamples = (int)ReadInput()}");
        AddShadowButton("Filter(int)", static sun => $"Filter: {sun.ShadowSoftness = Math.Max(0, (int)ReadInput())}");
        AddShadowButton("Distance(float)", static sun => $"Distance: {sun.ShadowDistance = MathF.Max(1, ReadInput())}");
    }

    public static void RemoveShadowButtons() => DebugMenu.Remove(Shadows);

    static void AddShadowButton(string name, Func<Sun, string> change) => DebugMenu.AddButton($"{Shadows}/{name}", () => Show(() =>
    {
        if (Scene?.Sun is { } sun) Output.Info(change(sun));
    }));

    static float ReadInput()
    {
        if (float.TryParse(DebugMenu.InputText, CultureInfo.InvariantCulture, out float value)) return value;
        Output.Info($"Unable to parse '{DebugMenu.InputText}'");
        return 0;
    }

    static void SetAmbient(float value) => Show(() => Around?.AmbientIntensity = value);
    static void SetReflection(float value) => Show(() => Around?.ReflectionIntensity = value);

    static void Brighten(Component? light, float by)
    {
        if (light is Sun sun) sun.Intensity += by;
        else if (light is Lamp lamp) lamp.Intensity += by;
    }

    /// Requests a redraw, since slow devices draw the garden only after a change.
    static void Show(Action change)
    {
        change();
        GlobalData.RenderManager?.SetDirty();
    }

    static string DescribeSky() => $"ambient {Around?.AmbientIntensity}, reflection {Around?.ReflectionIntensity}";
    static string Describe(Component? light) => light is null ? "" : $"{light.Name} {light.Enabled} {(light as Sun)?.Intensity ?? (light as Lamp)?.Intensity}";

    static void Set(string name, string? text, Action<float> set)
    {
        if (!float.TryParse(text, CultureInfo.InvariantCulture, out float value))
        {
            Output.Error("could not parse intensity from " + text);
            return;
        }
        Show(() => set(value));
        Output.Info($"Updated {name} Intensity to {value}");
    }
}
