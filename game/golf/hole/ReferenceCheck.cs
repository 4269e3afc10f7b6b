namespace TeeSurge;

/// <summary>Names what a scene has left out.</summary>
public static class ReferenceCheck
{
    /// <summary>Logs each reference that isn't set; false when there was one.</summary>
    public static bool Passes(Component pComponent)
    {
        var passes = true;
        foreach (var member in Members.Of(pComponent.GetType()).Values)
        {
            if (member.Optional || member.Info is not System.Reflection.FieldInfo || !typeof(EngineObject).IsAssignableFrom(member.Type)) continue;
            if ((EngineObject?)member.Get(pComponent)) continue;
            Logger.LogError($"{member.Name} is empty - {pComponent}");
            passes = false;
        }
        return passes;
    }
}
