namespace Hollyrest;

/// Writes itself as the values of a row.
public interface IToSql
{
    string ToSql();
}

/// Fills itself from a line whose fields stand between tabs.
public interface IFromTSV
{
    void FromTSV(string line);
}
