using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Hollyrest;

/// Null-safe helpers for views: casts of untyped data, setters for optional components, and text templates.
public static partial class SafeSet
{
    // ---- types ----

    /// Casts o to T, also between an enum and its number. A mismatch is logged, and the variable gets its default value.
    public static bool CheckType<T>(object? o, [MaybeNull] out T variable, bool allowNull = false)
    {
        variable = default;
        if (o is T fitting) variable = fitting;
        else if (typeof(T).IsEnum && o?.GetType() == typeof(T).GetEnumUnderlyingType()) variable = (T)Enum.ToObject(typeof(T), o);
        else if (o is Enum && o.GetType().GetEnumUnderlyingType() == typeof(T))
            variable = (T)System.Convert.ChangeType(o, typeof(T), CultureInfo.InvariantCulture);
        else if (o is null && allowNull && !typeof(T).IsValueType) return true;
        else
        {
            LogTypeError(typeof(T), o);
            return false;
        }
        return true;
    }

    public static bool IsValidType(object? o, params List<Type> types)
    {
        if (o is null) return false;
        if (types.Contains(o.GetType())) return true;
        LogTypeError(types, o);
        return false;
    }

    public static void LogTypeError(List<Type> types, object? o) =>
        Log.LogError($"Invalid Type: Expecting {JsonSerializer.Serialize(types.Select(static type => type.Name))}, got {o?.GetType()}", Log.Channel.Release);

    public static void LogTypeError(Type type, object? o) =>
        Log.LogException(new InvalidCastException($"Invalid Type: Expecting {type.Name}, got {o?.GetType().Name ?? "null"}"));

    // ---- parts that may be missing or destroyed ----

    public static void SafeSetActive(this SceneObject? item, bool active) { if (item.Exists()) item.ActiveSelf = active; }
    public static void SafeSetActive(this Camera? camera, bool active) { if (camera.Exists()) camera.Enabled = active; }
    public static void SetActive(this Rectangle? rectangle, bool active) => rectangle?.Object.SafeSetActive(active);
    public static void SetActive(this Component? component, bool active) { if (component.Exists()) component.Object.ActiveSelf = active; }

    public static Graphic? SetActive(this Graphic? graphic, bool active)
    {
        SetActive((Component?)graphic, active);
        return graphic;
    }

    public static void SetEnabled(this Component? component, bool enabled) { if (component.Exists()) component.Enabled = enabled; }
    public static void SetFill(this Image? image, float amount) { if (image.Exists()) image.FillAmount = amount; }

    public static Graphic? SetColor(this Graphic? graphic, Color color)
    {
        if (!graphic.Exists()) return null;
        graphic.Color = color;
        return graphic;
    }

    public static void SetAlpha(this CanvasGroup? group, float alpha) { if (group.Exists()) group.Alpha = alpha; }
    public static void SetAlpha(this Graphic? graphic, float alpha) { if (graphic.Exists()) graphic.Color = graphic.Color.WithAlpha(alpha); }

    public static Control? SetInteractable(this Control? control, bool interactable)
    {
        if (!control.Exists()) return null;
        control.Interactable = interactable;
        return control;
    }

    public static void SetInteractable(this CanvasGroup? group, bool interactable) { if (group.Exists()) group.Interactable = interactable; }

    /// Shows the group and makes it interactive, or hides it and lets taps through. A negative alpha stands for 1 or 0, according to b.
    public static void Set(this CanvasGroup? group, bool b, float alpha = -1)
    {
        if (!group.Exists()) return;
        (group.Alpha, group.Interactable, group.BlocksPointer) = (alpha < 0 ? b ? 1 : 0 : alpha, b, b);
    }

    public static void SetText(this TextField? field, string text) { if (field.Exists()) field.Text = text; }

    public static void AddListener(this Button? button, Action action) { if (button.Exists()) button.Pressed += action; }
    public static void RemoveListener(this Button? button, Action action) { if (button.Exists()) button.Pressed -= action; }
    public static void SetListener(this Button? button, Action action) { if (button.Exists()) button.Pressed = action; }

    public static void Stop(this Component? component, Routine? routine) { if (component.Exists()) routine?.Stop(); }

    public static void CopyStyleFrom(this Label? target, Label? source, bool autoSize = false)
    {
        if (!target.Exists() || !source.Exists()) return;
        (target.Font, target.Size, target.Color) = (source.Font, source.Size, source.Color);
        if (autoSize) (target.AutoSize, target.MinSize, target.MaxSize) = (source.AutoSize, source.MinSize, source.MaxSize);
    }

    // ---- texts ----

    /// Replaces each {key} that has a value and leaves the others. trimDollar removes a leading $.
    [return: NotNullIfNotNull(nameof(text))]
    public static string? Format(string? text, IReadOnlyDictionary<string, string?> values, bool trimDollar = false) =>
        Fill(text, Placeholder(), 1, values, trimDollar);

    /// The list is read as key, value, key, value.
    [return: NotNullIfNotNull(nameof(text))]
    public static string? Format(string? text, params List<string> pairs)
    {
        var values = new Dictionary<string, string?>();
        for (int i = 0; i + 1 < pairs.Count; i += 2) values[pairs[i]] = pairs[i + 1];
        return Format(text, values);
    }

    [return: NotNullIfNotNull(nameof(texts))]
    public static List<string?>? Format(List<string?>? texts, IReadOnlyDictionary<string, string?> values) =>
        texts.IsEmpty() ? texts : [.. texts.Where(static text => !string.IsNullOrEmpty(text)).Select(text => Format(text, values))];

    /// Like Format, but replaces HTML entities such as &amp;.
    [return: NotNullIfNotNull(nameof(text))]
    public static string? HTMLFormat(string? text, IReadOnlyDictionary<string, string?> values, bool trimDollar = false) =>
        Fill(text, HtmlEntity(), 0, values, trimDollar);

    static string? Fill(string? text, Regex pattern, int group, IReadOnlyDictionary<string, string?> values, bool trimDollar)
    {
        if (text is null) return null;
        if (trimDollar && text.StartsWith('$')) text = text[1..];
        // A single pass, so that placeholders in the inserted values aren't replaced: a player may be called {goal}.
        return pattern.Replace(text, match => values.TryGetValue(match.Groups[group].Value, out var value) ? value ?? "" : match.Value);
    }

    public static string Replace(string text, IReadOnlyDictionary<string, string?> values) =>
        values.Aggregate(text, static (filled, pair) => filled.Replace(pair.Key, pair.Value));

    public static string RemoveMissingNUFChallenges(string text) => MissingChallenge().Replace(text, "");

    public static string Concat(IEnumerable<string?> list, string separator) => string.Join(separator, list);

    public static StringBuilder RemoveLast(this StringBuilder builder, int count)
    {
        builder.Length -= Math.Clamp(count, 0, builder.Length);
        return builder;
    }

    // ---- tasks, collections, conversion ----

    /// A failed task counts as pending, since its owner retries it.
    public static bool IsPending(this Task? task) => task is { IsCompletedSuccessfully: false, IsCanceled: false };

    public static T? GetResult<T>(this Task? task) => task is Task<T> typed ? typed.GetAwaiter().GetResult() : default;

    public static Dictionary<T, U> Combine<T, U>(params IEnumerable<Dictionary<T, U>> dictionaries) where T : notnull =>
        dictionaries.SelectMany(static one => one).ToDictionary();

    public static T[] GetRange<T>(this T[] array, int index, int count)
    {
        ArgumentNullException.ThrowIfNull(array);
        return array.AsSpan(index, count).ToArray();
    }

    public static bool TryAdd<T>(this ISet<T> set, T value) => set.Add(value);

    /// The listeners of an instance or static event, read by reflection.
    public static Delegate[] GetInvocationList<T>(this T obj, string fieldName) where T : class =>
        typeof(T).GetField(fieldName, BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            ?.GetValue(obj) is Delegate listeners ? listeners.GetInvocationList() : [];

    public static T? GetFirst<T>(this List<T>? list) => list.First(default);

    public static T Convert<T>(string text) => (T)System.ComponentModel.TypeDescriptor.GetConverter(typeof(T)).ConvertFromInvariantString(text)!;

    [GeneratedRegex(@"{([\w.]+)}")] private static partial Regex Placeholder();
    [GeneratedRegex("(?:&lt;|&gt;|&amp;|&quot;)")] private static partial Regex HtmlEntity();
    [GeneratedRegex("\"{(NUF[1-9])}\",?")] private static partial Regex MissingChallenge();
}
