/*
 * Loads the grades and values of golf balls from CSV and finds them by code, from which the key of
 * the ball's name is built as well.
 */
using System.Collections;

namespace TeeSurge;

public sealed class GolfBallSpec(GolfBallData pRow)
{
    public int aCode => pRow.aCode;
    public int aWindGrade => pRow.aWindGrade;
    public int aWindValue => pRow.aWindValue;
    public int aSpinGrade => pRow.aSpinGrade;
    public int aSpinValue => pRow.aSpinValue;
    public int aPowerGrade => pRow.aPowerGrade;
    public int aPowerValue => pRow.aPowerValue;
    /// <summary>
    /// Impact has no columns of its own name: grade and value come from the velocity pair.
    /// </summary>
    public int aImpactGrade => pRow.aOpVelocityGrade;
    public int aImpactValue => pRow.aOpVelocity;
    public int aCORMilli => pRow.aCORMilli;
    public int aCOFMilli => pRow.aCOFMilli;
    public string aAtlasName => pRow.aAtlasName;
    public int aGetType => pRow.aGetType;
    public int aGrade => pRow.aGrade;

    public string GetBallNameString() => Words.Of("BallName_" + aCode);
}

public sealed class GolfBallSpecTable : CSVTableSingleton<int, GolfBallSpec, GolfBallSpecTable>
{
    public static readonly string cCSVTablePath = "GolfBallCSV";

    public GolfBallSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public GolfBallSpec? GetSpec(int pCode) => Find(pCode);

    /// <summary>
    /// Lists the columns in the order of the text. The empty name after COF holds a place, so
    /// dropping it would shift Atlas and all behind it. Velocity has its value before its grade,
    /// the reverse of the other pairs.
    /// </summary>
    protected override IList ReadByPosition(string? pText) => RowsByPosition<GolfBallData>(pText,
        "Code,PowerGrade,PowerValue,WindGrade,WindValue,OpVelocity,OpVelocityGrade,SpinGrade,SpinValue,COR,COF,,Atlas,GetType," +
        "Grade");

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfBallData>(pBytes, r => new(r), s => s.aCode, RepeatedKey.KeepFirst);
}
