namespace Hollyrest;

/// Something that stands in the header, and looks otherwise over a picture than on paper.
public interface IHeaderElement
{
    void SetStyle(HeaderSettings.Styles style);
}
