using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Movement of one body part in a gesture of an animal. Movements of the same name in several parts are played together.
readonly record struct PartGesture(string Name, float Seconds, Vector3 Turn = default, Vector3 Shift = default)
{
    public XElement ToMarkup(Vector3 at)
    {
        var gesture = new XElement(nameof(Gesture), new XAttribute("name", Name), new XAttribute("seconds", Seconds));
        foreach (var (attribute, value) in new[] { ("position", at), ("turn", Turn), ("shift", Shift) })
            if (value != default) gesture.Add(new XAttribute(attribute, BundleBuilder.FormatValue(value)));
        return gesture;
    }
}
