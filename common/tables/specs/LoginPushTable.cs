/*
 * Exposes login push rows keyed by target day. _DeserializeSpec gives Fill the row wrapper and the
 * key, and GetSpec looks a day up through Find, with null as a possible answer.
 */
using System.Collections;

namespace TeeSurge;

public sealed class LoginPushSpec(LoginPushData pRow)
{
    public int aTargetDay => pRow.aTargetDay;
    public string aLocalizingKey => pRow.aPushKey_Client;
}

public sealed class LoginPushTable : CSVTableSingleton<int, LoginPushSpec, LoginPushTable>
{
    public static readonly string cCSVTablePath = "LoginPushTableCSV";

    public LoginPushTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public LoginPushSpec? GetSpec(int pType) => Find(pType);

    protected override IList ReadByPosition(string? pText) => RowsByPosition<LoginPushData>(pText);

    /// <summary>
    /// The policy for a repeated day is picked when this runs: Fail if aIsByPosition is set,
    /// KeepFirst otherwise, so the flag has to be settled before loading.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<LoginPushData>(pBytes, r => new(r), s => s.aTargetDay, aIsByPosition ? RepeatedKey.Fail : RepeatedKey.KeepFirst);
}
