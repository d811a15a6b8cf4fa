using System.Globalization;

namespace Verrow.Common.LumbrelItem;

/// A line item as the game's content writes it: the table, the id and the count.
public class LumbrelLineItemDto
{
    public string? t { get; set; }
    public string? id { get; set; }
    public int c { get; set; }

    /// Checks all fields, but reports only the last error. The origin is the name of the property that contains the line item.
    public LumbrelLineItemDto Validate(string origin, out string? errorMessage)
    {
        errorMessage = GetNumberError("t or Type", t, origin);
        errorMessage = GetNumberError("id", id, origin) ?? errorMessage;
        if (c < 0) errorMessage = $"c or Quantity for {origin} property of LumbrelLineItem cannot be a negative number.";
        return this;
    }

    static string? GetNumberError(string name, string? text, string origin)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out _)) return null;
        var fault = text is null ? "null" : "not a valid int value";
        return $"{name} property for {origin} property of LumbrelLineItem is {fault}";
    }
}
