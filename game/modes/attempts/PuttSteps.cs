namespace TeeSurge;

/// <summary>The putts of a challenge side by side: those that dropped are stamped one after the other, the next one glows.</summary>
public sealed class PuttSteps : Component
{
    const float cStampApart = 0.15f;

    public Node vStep = null!;

    public static int[] Gems(PuttAssetSpec pSpec) => [pSpec.aRewardCount01, pSpec.aRewardCount02, pSpec.aRewardCount03, pSpec.aRewardCount04, pSpec.aRewardCount05];

    /// <param name="pMissed">Steps before the next one that were left out.</param>
    public void Fill(PuttAssetSpec pSpec, int pDropped, IReadOnlySet<int> pMissed)
    {
        var gems = Gems(pSpec);
        Rows.Fill(vStep, Enumerable.Range(0, Math.Min(pSpec.aPosMaxCount, gems.Length)), (step, i) =>
        {
            step.Child("Prize/Text")!.Get<Text>()!.Value = Words.Of(gems[i]);
            step.Child("Stamp")!.Get<ClipPlayer>()!.Delay = 0.3f + cStampApart * i;
            var isDropped = i < pDropped && !pMissed.Contains(i);
            step.Child("Stamp")!.Active = isDropped;
            step.Child("Flag")!.Active = !isDropped;
            step.Child("Glow")!.Active = i == pDropped;
        });
    }
}
