/*
 * Blends a scene's materials, sky textures and ambient light from one numbered state to another.
 * OnCreate registers the sets and builds their scene materials; TryApplyTransition swaps these
 * into renderers, so one change shows wherever the material is used. UpdateTransition turns a
 * factor into a state and runs Blend, which changes the scene materials over vTransitionDelay
 * seconds. Renderers are matched by their authored material, so registration must come before
 * MaterialTransition.ApplyTransition.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One material for each state; renderers use the blend of them.</summary>
public sealed class MaterialTransitionSet
{
    public Material[] vLerpMaterials = [];
    /// <summary>
    /// Copies of vLerpMaterials, index for index, with a gap where an entry is empty. Blend reads
    /// from these, not from the authored materials.
    /// </summary>
    internal Material[] mStates = [];

    public Material? aSceneMaterial { get; internal set; }
    public bool aIsUpdating { get; internal set; }
}

/// <summary>One sky texture for each state, blended by the shader.</summary>
public sealed class TextureTransitionSet
{
    [Optional] public Material? vTransitionMaterial;
    public Texture[] vLerpTextures = [];
    public string vShaderSrcTextureProperty = "_sky0", vShaderDstTextureProperty = "_sky1", vShaderLerpProperty = "_blendPow1";
    public float vShaderLerpMin, vShaderLerpMax = 1;

    public Material? aSceneMaterial { get; internal set; }
}

/// <summary>Blends materials, skies and ambient light between a few states of a scene.</summary>
public sealed class MaterialTransitionManager : KeptSingleton<MaterialTransitionManager>
{
    /// <summary>
    /// Upper limits of the states, in rising order; the material and texture arrays are expected to
    /// have the same length.
    /// </summary>
    public float[] vTransitionThresholds = [60, 120, 180];
    public float vTransitionDelay = 5, vTransitionFactor;
    public MaterialTransitionSet[] vMaterialTransitionSets = [];
    public TextureTransitionSet[] vTextureTransitionSets = [];
    public Color[] vAmbientColors = [new(0.7f, 0.7f, 0.7f), new(0.7f, 0.64f, 0.69f), new(0.66f, 0.65f, 0.8f)];

    readonly Dictionary<Material, MaterialTransitionSet> mMaterialTransitionSetDictionary = [];
    readonly Dictionary<Material, TextureTransitionSet> mTextureTransitionSetDictionary = [];
    int mLastTransitionIdx;

    protected override void OnCreate()
    {
        // Comes first, as both Register methods build their scene material for this state.
        mLastTransitionIdx = _GetTransitionIdx(vTransitionFactor);
        // Material sets go before texture sets, since the latter are checked against the
        // dictionary filled here.
        for (var k = 0; k < vMaterialTransitionSets.Length; k++) Register(vMaterialTransitionSets[k], $"vMaterialTransitionSets[{k}]");
        for (var l = 0; l < vTextureTransitionSets.Length; l++) Register(vTextureTransitionSets[l], $"vTextureTransitionSets[{l}]");
        Surroundings.Ambient = AmbientOf(mLastTransitionIdx);
    }

    /// <summary>The first state whose threshold is above the factor. The last threshold only counts the states.</summary>
    int _GetTransitionIdx(float pFactor)
    {
        // With 60, 120 and 180 a factor of 59 gives state 0, 60 gives 1, and 120 or anything above
        // gives 2. With no thresholds the result is -1, which the lookups clamp to 0.
        var last = vTransitionThresholds.Length - 1;
        for (var i = 0; i < last; i++)
            if (vTransitionThresholds[i] > pFactor) return i;
        return last;
    }

    void Complain(string pWhat) => Logger.LogError($"{pWhat} - {this}");

    void Register(MaterialTransitionSet pSet, string pName)
    {
        var materials = pSet.vLerpMaterials;
        // Problems are reported and registration goes on, so one bad entry does not take the rest
        // of the set with it.
        if (materials.Length != vTransitionThresholds.Length) Complain(pName + ".vLerpMaterials.Length mismatch");
        pSet.mStates = new Material[materials.Length];
        for (var i = 0; i < materials.Length; i++)
        {
            var entry = $"{pName}.vLerpMaterials[{i}]";
            if (!materials[i])
            {
                Complain(entry + " is empty");
                continue;
            }
            if (materials[0] && materials[i].ShaderName != materials[0].ShaderName) Complain(entry + " shader mismatch");
            // The first set to claim a material keeps it; a later one is reported but still gets
            // its own state copy.
            if (!mMaterialTransitionSetDictionary.TryAdd(materials[i], pSet)) Complain(entry + " shares existing one");
            pSet.mStates[i] = new(materials[i]);
        }
        // Has to follow the loop that fills mStates. The scene material is a separate copy,
        // because Blend writes into it and must not alter the state it blends from.
        if (StateOf(pSet, mLastTransitionIdx) is { } now) pSet.aSceneMaterial = new(now) { Name = now.Name + " (MaterialTransition)" };
    }

    void Register(TextureTransitionSet pSet, string pName)
    {
        if (pSet.vLerpTextures.Length != vTransitionThresholds.Length) Complain(pName + ".vLerpTextures.Length mismatch");
        foreach (var (property, name) in ((string, string)[])
            [
                (pSet.vShaderSrcTextureProperty, "vShaderSrcTextureProperty"), (pSet.vShaderDstTextureProperty, "vShaderDstTextureProperty"),
                (pSet.vShaderLerpProperty, "vShaderLerpProperty"),
            ])
            if (property == "") Complain($"{pName}.{name} is empty");
        for (var j = 0; j < pSet.vLerpTextures.Length; j++)
            if (!pSet.vLerpTextures[j]) Complain($"{pName}.vLerpTextures[{j}] is empty");
        if (!pSet.vTransitionMaterial)
        {
            Complain(pName + ".vTransitionMaterial is empty");
            return;
        }
        if (!mTextureTransitionSetDictionary.TryAdd(pSet.vTransitionMaterial, pSet)) Complain(pName + ".vTransitionMaterial shares existing one");
        if (mMaterialTransitionSetDictionary.ContainsKey(pSet.vTransitionMaterial)) Complain(pName + ".vTransitionMaterial shares vMaterialTransitionSets[] one");
        pSet.aSceneMaterial = new(pSet.vTransitionMaterial) { Name = pSet.vTransitionMaterial.Name + " (TextureTransition)" };
        // Both texture slots hold the current state until a transition begins.
        SetTextures(pSet, mLastTransitionIdx, mLastTransitionIdx, 0);
    }

    // A set that is too short holds its last state.
    static Material? StateOf(MaterialTransitionSet pSet, int pState) => pSet.mStates.Length == 0 ? null : pSet.mStates[Math.Clamp(pState, 0, pSet.mStates.Length - 1)];
    Color AmbientOf(int pState) => vAmbientColors.Length == 0 ? Surroundings.Ambient : vAmbientColors[Math.Clamp(pState, 0, vAmbientColors.Length - 1)];

    static void SetTextures(TextureTransitionSet pSet, int pFrom, int pTo, float pBlend)
    {
        if (pSet.aSceneMaterial is not { } material || pSet.vLerpTextures.Length == 0) return;
        var last = pSet.vLerpTextures.Length - 1;
        material.Set(pSet.vShaderSrcTextureProperty, pSet.vLerpTextures[Math.Clamp(pFrom, 0, last)]);
        material.Set(pSet.vShaderDstTextureProperty, pSet.vLerpTextures[Math.Clamp(pTo, 0, last)]);
        material.Set(pSet.vShaderLerpProperty, pBlend);
    }

    public void UpdateTransition(float pTransitionFactor)
    {
        int from = mLastTransitionIdx, to = _GetTransitionIdx(pTransitionFactor);
        if (from == to) return;
        // Stored before the blend has finished, so calling again with the same factor starts no
        // second one.
        mLastTransitionIdx = to;
        Run(Blend(from, to));
    }

    IEnumerator Blend(int pFrom, int pTo)
    {
        foreach (var set in vMaterialTransitionSets) set.aIsUpdating = true;
        // Source and target are set once, with the blend at its lower end so that the old state
        // shows first.
        foreach (var set in vTextureTransitionSets) SetTextures(set, pFrom, pTo, set.vShaderLerpMin);
        for (var timer = 0f; timer < vTransitionDelay;)
        {
            yield return null;
            if (Clock.Delta == 0) continue;
            // Capping the timer makes the last pass run at exactly t = 1, so the target state is
            // fully reached; 0.5 of 5 seconds gives 0.1.
            timer = Math.Min(timer + Clock.Delta, vTransitionDelay);
            var t = timer / vTransitionDelay;
            foreach (var set in vMaterialTransitionSets)
                if (set.aSceneMaterial is { } material && StateOf(set, pFrom) is { } a && StateOf(set, pTo) is { } b) material.Blend(a, b, t);
            foreach (var set in vTextureTransitionSets)
                if (set.aSceneMaterial is { } sky) sky.Set(set.vShaderLerpProperty, float.Lerp(set.vShaderLerpMin, set.vShaderLerpMax, t));
            Surroundings.Ambient = Color.Lerp(AmbientOf(pFrom), AmbientOf(pTo), t);
        }
        // aIsUpdating stays set for one more frame after the last change.
        yield return null;
        foreach (var set in vMaterialTransitionSets) set.aIsUpdating = false;
    }

    public MaterialTransitionSet? FindMaterialTransitionSet(Material pFindMaterial) => mMaterialTransitionSetDictionary.GetValueOrDefault(pFindMaterial);

    /// <summary>Lets a renderer use the shared, blended material in place of its authored one.</summary>
    public void TryApplyTransition(MeshView pFindingRenderer)
    {
        // The first material alone decides; the others are kept as they are.
        if (pFindingRenderer.Shared.Length == 0 || !pFindingRenderer.Shared[0])
        {
            Logger.LogWarning("TryApplyTransition : FindingMaterial was null : " + this);
            return;
        }
        var shared = pFindingRenderer.Shared[0];
        var scene = FindMaterialTransitionSet(shared)?.aSceneMaterial;
        if (!scene) scene = mTextureTransitionSetDictionary.GetValueOrDefault(shared)?.aSceneMaterial;
        // Scene materials are not keys in the dictionaries, so a second call on the same renderer
        // finds nothing to swap.
        if (scene) pFindingRenderer.Shared = [scene, .. pFindingRenderer.Shared[1..]];
    }
}

/// <summary>Puts everything below an object under the transition manager.</summary>
public sealed class MaterialTransition : Component
{
    [Optional] public MaterialTransitionManager? vManager;

    public void ApplyTransition(Node pTransform)
    {
        // An assigned manager goes first, then the shared one; with neither, the renderers stay
        // untouched.
        var manager = vManager ? vManager : MaterialTransitionManager.main;
        if (!manager) return;
        foreach (var view in pTransform.AllBelow<MeshView>(true)) manager.TryApplyTransition(view);
    }
}
