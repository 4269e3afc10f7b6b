namespace TeeSurge;

/// <summary>What is said in each step.</summary>
public partial class TutorialManager
{
    /// <summary>The text's key, the height of its box, whether a tap leads on, and the number of the voice that is heard once.</summary>
    public sealed record TutorialDesc(string _key, float _ypos, bool _tabControl, string _voxSoundNumber = "")
    {
        public string _voxSoundNumber { get; set; } = _voxSoundNumber;
    }

    // On the green the box lies between the flag and the cup, at the end above the flag, and while one aims above the gauge.
    const float cPlace = 160, cPuttPlace = 110, cEndPlace = 370, cGaugePlace = 220;

    readonly Dictionary<eTutorialPhase, TutorialDesc> _tutorialDesc = [];
    eTutorialPhase _missed;

    /// <summary>All voices may be heard again.</summary>
    void InitTutorialDesc()
    {
        _tutorialDesc.Clear();
        Say(eTutorialPhase.Intro01, "turorial_intro_01", cPlace, true);
        Say(eTutorialPhase.Intro02, "turorial_intro_02", 147, true, "65");
        Say(eTutorialPhase.Aim01, "turorial_aim_01", cPlace, false, "26");
        Say(eTutorialPhase.Aim02, "turorial_aim_02", cPlace, false, "27");
        Say(eTutorialPhase.Aim03, "turorial_aim_03", cPlace, true, "28");
        Say(eTutorialPhase.Shot01, "turorial_shot_01", cPlace, false, "68");
        Say(eTutorialPhase.Shot02, "turorial_shot_02", cPlace, false, "69");
        Say(eTutorialPhase.Shot03, "turorial_shot_03", cPlace, false, "70");
        Say(eTutorialPhase.Shot04, "turorial_shot_04", cPlace, false, "29");
        Say(eTutorialPhase.Putting01, "turorial_putting_01", cPuttPlace, false, "71");
        Say(eTutorialPhase.Putting02, "turorial_putting_06", cPuttPlace, false, "30");
        Say(eTutorialPhase.Putting03, "turorial_putting_03", cPlace, true, "32");
        Say(eTutorialPhase.Putting04, "turorial_putting_04", cPlace, true, "33");
        Say(eTutorialPhase.Putting05, "turorial_putting_05", cPlace, true, "34");
        Say(eTutorialPhase.GameEnd, "turorial_game_end", cEndPlace, true, "73_74");
        Say(eTutorialPhase.PVP, "turorial_pvp", 89, true);
        Say(eTutorialPhase.WindDesc01, "Wind_Tutorial_Text_01", cPlace, true);
        Say(eTutorialPhase.WindDesc02, "Wind_Tutorial_Text_02", cPlace, true);
        Say(eTutorialPhase.WindDesc03, "Wind_Tutorial_Text_03", cPlace, true);
        Say(eTutorialPhase.WindAim01, "Wind_Tutorial_Text_04", cGaugePlace, true);
        Say(eTutorialPhase.WindAim02, "Wind_Tutorial_Text_05", cGaugePlace, false);
        Say(eTutorialPhase.WindAim03, "Wind_Tutorial_Text_07", cPlace, true);
        Say(eTutorialPhase.WindShot01, "turorial_shot_01", cPlace, false, "68");
        Say(eTutorialPhase.WindShot02, "turorial_shot_02", cPlace, false, "69");
        Say(eTutorialPhase.WindShot03, "Wind_Tutorial_Text_08", cPlace, false);
        Say(eTutorialPhase.WindShot04, "turorial_shot_04", cPlace, false, "29");
        Say(eTutorialPhase.WindGameEnd, "Wind_Tutorial_Text_10", cEndPlace, true);
    }

    void Say(eTutorialPhase pPhase, string pKey, float pHeight, bool pTap, string pVoice = "") => _tutorialDesc[pPhase] = new(pKey, pHeight, pTap, pVoice);

    /// <summary>After a miss the next putt begins with what went wrong.</summary>
    public TutorialDesc? GetTutorialDesc(eTutorialPhase phase)
    {
        var desc = _tutorialDesc.GetValueOrDefault(phase);
        return desc != null && phase == eTutorialPhase.Putting01 && _tutorialDesc.TryGetValue(_missed, out var miss) ? desc with { _key = miss._key, _voxSoundNumber = "" } : desc;
    }

    public void PlayVoxSound(string pNumber)
    {
        if (pNumber != "" && SoundManager.main is { } sound) sound.PlayVoxTutorial(pNumber);
    }
}
