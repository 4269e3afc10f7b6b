namespace TeeSurge;

/// <summary>Particles around the picture of a club; only where much is drawn.</summary>
public sealed class ClubEffectSetter : Component
{
    const string cFolder = "Prefab/ClubEffects/";

    public float vEffectZPos;
    readonly Dictionary<int, List<Node>> mEffectList = [];
    int mLatestClubID;

    /// <returns>The last effect that was made, none if they were there already.</returns>
    public Node? Init(Node pTarget, int pClubCode, IReadOnlyList<string>? pEffectNames, bool pIsInBag)
    {
        if (pEffectNames is not { Count: > 0 } || GameManager.main is { aSceneManager.aCurrentState: SceneState { aState: SceneEState.EStage } })
        {
            mLatestClubID = 0;
            SetAllInActive();
            return null;
        }
        var made = mEffectList.ContainsKey(pClubCode) ? null : Make(pTarget, pClubCode, pEffectNames, pIsInBag);
        if (made && made.Get<UIParticleControl>() is { } particles) particles.AddToAnimCtr();
        SetActiveEffect(pClubCode);
        return made;
    }

    Node? Make(Node pTarget, int pClubCode, IReadOnlyList<string> pEffectNames, bool pIsInBag)
    {
        List<Node> effects = mEffectList[pClubCode] = [];
        for (var i = 0; i < pEffectNames.Count; i++)
        {
            if (Find(pEffectNames[i]) is not { } template) continue;
            // The first lies over the club, the next ones behind it.
            var effect = ObjectUtil.AddChildMaintainLocalTran(pTarget.Parent, template, Math.Max(0, pTarget.Place - i + 1))!;
            if (!pIsInBag && effect.Get<Canvas>() is { } own) Destroy(own);
            effect.LocalPosition = effect.LocalPosition with { Z = 0 };
            effects.Add(effect);
        }
        return effects.LastOrDefault();
    }

    /// <summary>A club without an effect of its own takes the common one: "1104_effect_back" is also "effect_back".</summary>
    static Node? Find(string pName) => Layouts.Template(cFolder + pName) is { } own ? own : Layouts.Template(cFolder + pName[(pName.IndexOf('_') + 1)..]);

    public void SetActiveEffect(int pClubCode)
    {
        mLatestClubID = pClubCode;
        var isRich = GameOptionManager.get.GetQualityLevel() > 1;
        foreach (var (club, effects) in mEffectList)
            foreach (var effect in effects)
                if (effect) effect.Active = club == pClubCode && isRich;
    }

    public void GraphicOptionChanged() => SetActiveEffect(mLatestClubID);

    public void SetAllInActive()
    {
        foreach (var effects in mEffectList.Values)
            foreach (var effect in effects)
                if (effect) effect.Active = false;
    }
}
