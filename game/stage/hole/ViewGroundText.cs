/*
 * Turns the ground under a resting ball, or a holed ball's score, into words and voice lines.
 * GetText and GetGroundTypeText complete text keys from sKeys, while PlayTextSound takes the voice
 * from sVoices or hands a holed ball to the play mode. PlayScore needs no instance; the rest goes
 * through the one that GetInstance makes on first use.
 */
using static TeeSurge.GolfGroundSpec;

namespace TeeSurge;

/// <summary>Names of grounds, and what is said when a ball comes to rest on them.</summary>
public sealed class ViewGroundText
{
    static ViewGroundText? sViewGroundText;

    /// <summary>
    /// Name completes "GroundName_BE_" and Message completes "BE_ShotMsg_". The two differ for some
    /// grounds, as "Greens" and "OnGreen" do, so they can't be merged.
    /// </summary>
    static readonly Dictionary<EGROUND_TYPE, (string Name, string Message)> sKeys = new()
    {
        [EGROUND_TYPE.FairWay] = ("FairWay", "Fairway"), [EGROUND_TYPE.Rough] = ("Rough", "Rough"), [EGROUND_TYPE.Bunker] = ("Bunker", "Bunker"),
        [EGROUND_TYPE.Fringe] = ("Fringe", "Fringe"), [EGROUND_TYPE.Green] = ("Greens", "OnGreen"), [EGROUND_TYPE.OB] = ("OB", "OB"),
        [EGROUND_TYPE.Hazards] = ("Hazards", "WaterHazards"), [EGROUND_TYPE.Rock] = ("Rocks", "Rock"), [EGROUND_TYPE.HeavyRough] = ("HeavyRough", "HeavyRough"),
    };

    /// <summary>
    /// Green is absent because PlayTextSound handles it before looking here. Rock has no entry
    /// either and gets the popup sound alone.
    /// </summary>
    static readonly Dictionary<EGROUND_TYPE, (int Number, int Male, string Suffix, bool Fails)> sVoices = new()
    {
        [EGROUND_TYPE.FairWay] = (42, 2, "fairway", false), [EGROUND_TYPE.Rough] = (16, 1, "light_rough", false), [EGROUND_TYPE.Bunker] = (44, 1, "bunker", true),
        [EGROUND_TYPE.Fringe] = (46, 1, "fringe", false), [EGROUND_TYPE.OB] = (45, 1, "ob", false), [EGROUND_TYPE.Hazards] = (47, 1, "waterhazard", true),
        [EGROUND_TYPE.HeavyRough] = (15, 1, "heavy_rough", false),
    };

    /// <summary>
    /// Indexed by the value of EHOLEIN_TYPE, so the order must follow that enum.
    /// </summary>
    static readonly string[] sScores = ["holeinone", "albatross", "eagle", "birdie", "par", "bogey", "doublebogey", "triplebogey"];

    public static ViewGroundText GetInstance() => sViewGroundText ??= new();

    public string GetText(bool pHoleIn, bool pPutting, GolfHole pHole, GolfGroundSpec? pGround)
    {
        if (pHoleIn) return pHole.GetHoleInTypeString();
        if (pGround == null || !sKeys.TryGetValue((EGROUND_TYPE)pGround.aGroundType, out var key)) return "";
        if ((EGROUND_TYPE)pGround.aGroundType == EGROUND_TYPE.Green)
        {
            // A putt that stays on the green says nothing. A longer shot that gets there also
            // plays a sound, so asking for the text twice plays it twice.
            if (pPutting) return "";
            Sounds.Play("BE_popup_niceon");
        }
        return Words.Of("BE_ShotMsg_" + key.Message);
    }

    public string GetGroundTypeText(GolfGroundSpec pGround) =>
        sKeys.TryGetValue((EGROUND_TYPE)pGround.aGroundType, out var key) ? Words.Of("GroundName_BE_" + key.Name) : "";

    public void PlayTextSound(bool pHoleIn, bool pPutting, GolfHole pHole, GolfGroundSpec? pGround)
    {
        if (SoundManager.main is not { } sound || !sound) return;
        var ground = (EGROUND_TYPE)(pGround?.aGroundType ?? 0);
        if (pHoleIn) pHole.aGolfTour.aPlay.PlayScore(sound, pHole.GetHoleInType());
        else if (ground == EGROUND_TYPE.Green)
        {
            if (!pPutting) sound.PlayVox(48, 2, "niceon", 0, 0);
        }
        else
        {
            Sounds.Play("BE_popup_result_ground");
            if (!sVoices.TryGetValue(ground, out var voice)) return;
            sound.PlayVox(voice.Number, voice.Male, voice.Suffix, 0, 0);
            if (voice.Fails) Sounds.Play("VOX_fail_reaction");
        }
    }

    /// <summary>Says the score.</summary>
    public static void PlayScore(SoundManager pSound, GolfRule.EHOLEIN_TYPE pType)
    {
        // Voice numbers fall as the type's value rises: 36 for value 0, 35 for 1, down to 29 for
        // the last name at 7.
        if (pType != GolfRule.EHOLEIN_TYPE.None) pSound.PlayVox(36 - (int)pType, 1, sScores[(int)pType], 0, 0);
    }
}
