namespace TeeSurge;

sealed class ClanScreens() : ScreenList("Clans",
[
    new("Emblems", "clan/emblems", ShowEmblems) { Stays = true },
    new("Clans in a list", "clan/rows", ShowRows) { Stays = true },
])
{
    const int cIcons = 12, cGrounds = 8, cColors = 10;

    static readonly string[] sNames = ["Early Birds", "Silver Eagles", "Night Owls", "Die Bunkerfreunde", "Café du Green", "나이스샷", "W"];

    /// <summary>A made-up clan, each number a different one.</summary>
    public static ClanInfoData Clan(int number) => new(new()
    {
        aID = number + 1, aName = sNames[number % sNames.Length], aNation = 1 + number * 5 % 42, aMemNo = 5 + number % 8, aMemMax = 12, aPoint = 1310 - number * 70,
        aEmblem01 = 1 + number % cIcons, aEmblem02 = 1 + number % 3, aEmblem03 = 1 + number % cGrounds, aEmblem04 = 1 + number * 3 % cColors,
        aDivision = eClanDivision.DIVISION_3, aJoinType = Clan_Jointype.Auto, aCharacter = Clan_Tendency.Middle, aMsg = Words.Of("Clan_Desc_Sample_1"),
    });

    static void ShowRows(Node screen)
    {
        var rows = Enumerable.Range(1, 7).ToList();
        Rows.Fill(screen.GetBelow<ClanRow>()!.Node, rows, (row, place) => row.Get<ClanRow>()!.Init(Clan(place - 1), place, 1310 - place * 70, place == 4));
    }

    static void ShowEmblems(Node screen)
    {
        (int Size, int Step, int Down)[] groups = [(236, 264, 24), (80, 87, 1000), (40, 87, 1100), (80, 87, 1210), (40, 87, 1310)];
        var emblems = groups.SelectMany(group => Enumerable.Range(0, cIcons).Select(i => (group, i)));
        Rows.Fill(screen.Child("Emblem")!, emblems, (node, emblem) =>
        {
            var ((size, step, down), i) = emblem;
            var across = size > 100 ? 4 : cIcons;
            node.Rect!.Size = new(size, size);
            node.Rect.Position = new(24 + i % across * step, -down - i / across * step);
            node.Get<ClanEmblemIcon>()!.Init(1 + i, 1 + (size == 80 ? i : i * 7) % cColors, 1 + (i + down) % cGrounds, 1 + (i * 3 + down) % cColors);
        });
    }
}
