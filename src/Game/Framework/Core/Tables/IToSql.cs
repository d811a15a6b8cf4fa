namespace Hollyrest;

/// An object that can be written as the values of an SQL row.
public interface IToSql
{
    string ToSql();
}

/// An object that reads its fields from a line of tab-separated values.
public interface IFromTSV
{
    void FromTSV(string line);
}
