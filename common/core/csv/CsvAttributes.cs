namespace TeeSurge;

/// <summary>Marks a class that holds one line of a data table.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CsvObject : Attribute;

/// <summary>Names the column that fills a property; the header must match letter for letter.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class CsvColumn(string pColumnName) : Attribute
{
    public string ColumnName { get; } = pColumnName;
}

/// <summary>Keeps a property of an unregistered row type out of the file.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class CsvIgnore : Attribute;
