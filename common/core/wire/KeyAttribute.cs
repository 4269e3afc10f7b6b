using System.Runtime.CompilerServices;

namespace TeeSurge;

/// <summary>What a missing or empty key means, for the reader and the writer.</summary>
public enum Need
{
    /// <summary>Missing: the initial value, and a warning for a plain value.</summary>
    Plain,
    /// <summary>Missing: the initial value.</summary>
    Quiet,
    /// <summary>Missing: malformed; null: an empty record.</summary>
    Must,
    /// <summary>Missing: malformed; null: null.</summary>
    MustOrNull,
}

/// <summary>How a member stands in JSON.</summary>
public enum As
{
    Value,
    /// <summary>The members of the record stand in this object.</summary>
    Same,
    /// <summary>Numbers joined by commas, or one number as a text.</summary>
    Text,
    /// <summary>JSON text inside a string.</summary>
    Json,
    /// <summary>A flag as 1 or 0.</summary>
    One,
    /// <summary>A float in thousandths, rounded down.</summary>
    Floor,
    /// <summary>A float in thousandths, rounded towards zero.</summary>
    Cut,
}

/// <summary>Names the JSON key of a member. Members are written in source order, so one keyed member stands on each line.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class KeyAttribute(string name, Need need = Need.Plain, As how = As.Value, int first = 0, int last = -1, [CallerLineNumber] int line = 0) : Attribute
{
    public string Name { get; } = name;
    public Need Need { get; } = need;
    public As How { get; } = how;
    /// <summary>With a last number, the name is a format and the member holds one value for each number.</summary>
    public int First { get; } = first;
    public int Last { get; } = last;
    public int Line { get; } = line;
}

/// <summary>A field of a request's form: the client writes it and the server reads it.</summary>
public sealed class FormAttribute(string name, As how = As.Value, [CallerLineNumber] int line = 0) : KeyAttribute(name, Need.Quiet, how, line: line);
