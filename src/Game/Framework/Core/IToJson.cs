namespace Hollyrest;

public interface IToJson
{
    string ToJSON();
}

public interface IFromJson
{
    void FromJSON(string text);
}
