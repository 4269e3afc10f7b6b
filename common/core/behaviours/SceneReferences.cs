namespace TeeSurge;

/// <summary>Ties components of one scene together that lie in layout files of their own.</summary>
public static class SceneReferences
{
    /// <summary>Looks through the scene for what the layout didn't name, by the field's name and its type. Logs what is missing; false when it is needed.</summary>
    public static bool Complete(Component pComponent)
    {
        var complete = true;
        foreach (var member in Members.Of(pComponent.GetType()).Values)
        {
            if (member.Info is not System.Reflection.FieldInfo || !typeof(EngineObject).IsAssignableFrom(member.Type) || (EngineObject?)member.Get(pComponent)) continue;
            if (typeof(Component).IsAssignableFrom(member.Type) && Find(pComponent.Node.Root, member) is { } found) member.Set(pComponent, found);
            else if (!member.Optional)
            {
                Logger.LogError($"{member.Name} is empty - {pComponent}");
                complete = false;
            }
        }
        return complete;
    }

    /// <summary>Without one of the field's name the only one of its type.</summary>
    static Component? Find(Node pRoot, Member pMember)
    {
        Component? only = null;
        var several = false;
        foreach (var component in pRoot.AllBelow<Component>(true))
        {
            if (!pMember.Type.IsInstanceOfType(component)) continue;
            if (component.Node.Name.Equals(pMember.Name.TrimStart('v'), StringComparison.OrdinalIgnoreCase)) return component;
            several |= only is { };
            only = component;
        }
        return several ? null : only;
    }
}
