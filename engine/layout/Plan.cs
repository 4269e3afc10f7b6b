using System.Numerics;

namespace Engine;

/// <summary>All that is needed to build a layout again and again, without text.</summary>
sealed class Plan(string path, Plan.Place[] nodes, Plan.Piece[] pieces)
{
    /// <summary>A node; parents come before their children.</summary>
    public readonly record struct Place(string Name, string Tag, int Layer, bool Active, int Parent, RectForm? Rect, bool Posed, Vector3 Position, Quaternion Rotation, Vector3 Scale);

    /// <summary>A component with what is written into its fields.</summary>
    public readonly record struct Piece(Type Type, int Node, Filling[] Fillings);

    public string Path => path;

    /// <summary>The root only holds the others together.</summary>
    public bool HasPlainRoot => nodes[0] is { Active: true, Posed: false } && (pieces.Length == 0 || pieces[0].Node > 0);

    /// <summary>Builds and binds the tree outside the scene; nothing in it wakes.</summary>
    public Node Build(Action<Node>? created = null)
    {
        var site = new Site(new Node[nodes.Length], new Component[pieces.Length]);
        var piece = 0;
        for (var i = 0; i < nodes.Length; i++)
        {
            ref var plan = ref nodes[i];
            var node = site.Nodes[i] = Node.Asleep(plan.Name);
            node.Tag = plan.Tag;
            node.Layer = plan.Layer;
            if (!plan.Active) node.Active = false;
            if (plan.Parent >= 0) node.Hang(site.Nodes[plan.Parent]);
            if (plan.Rect is { } form) form.Apply(node.Add<Rect>());
            for (; piece < pieces.Length && pieces[piece].Node == i; piece++)
                site.Components[piece] = pieces[piece].Type == typeof(Rect) && node.Rect is { } rect ? rect : node.Add(pieces[piece].Type);
            if (!plan.Posed) continue;
            node.LocalPosition = plan.Rect == null ? plan.Position : node.LocalPosition with { Z = plan.Position.Z };
            node.LocalRotation = plan.Rotation;
            node.LocalScale = plan.Scale;
        }
        created?.Invoke(site.Nodes[0]);
        for (var i = 0; i < pieces.Length; i++)
            foreach (var filling in pieces[i].Fillings) filling.Into(site.Components[i], site);
        foreach (var component in site.Components) component.Call(Hook.Built);
        return site.Nodes[0];
    }

    /// <summary>Reads the assets that the tree needs, so that building it doesn't wait for them.</summary>
    public void LoadAssets()
    {
        foreach (var piece in pieces)
            foreach (var filling in piece.Fillings) filling.LoadAssets();
    }
}

/// <summary>The nodes and components of one building, in the plan's order.</summary>
sealed record Site(Node[] Nodes, Component[] Components);
