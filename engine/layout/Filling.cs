using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>Something that is written into a field while a layout is built.</summary>
abstract class Filling(Member? member)
{
    static readonly Dictionary<object, object> sNone = [];

    public Member? Member => member;

    public virtual void Into(object owner, Site site) => member!.Set(owner, Make(site));

    /// <summary>The value by itself, for items of lists.</summary>
    public abstract object? Make(Site site);

    public virtual void LoadAssets() { }

    /// <summary>A plain value. Lists and curves are copied, since owners may change theirs.</summary>
    public sealed class Constant(Member? member, object? value) : Filling(member)
    {
        readonly bool mCopied = value is not (null or string or ValueType);
        public override object? Make(Site site) => mCopied ? Cloning.Value(value, sNone) : value;
    }

    /// <summary>An asset by name; asked for again once it was destroyed.</summary>
    public sealed class Asset(Member? member, Type type, string path) : Filling(member)
    {
        object? mAsset;

        public override object? Make(Site site)
        {
            LoadAssets();
            return mAsset;
        }

        public override void LoadAssets()
        {
            if (mAsset is null or EngineObject { mDestroyed: true }) mAsset = Assets.Load(type, path);
        }
    }

    /// <summary>A layout as a template, or a component of its root.</summary>
    public sealed class Template(Member? member, Type type, string path, string where) : Filling(member)
    {
        public override object? Make(Site site)
        {
            var node = Layouts.Template(path);
            if (!node || type == typeof(Node)) return node;
            if ((node.Get(type) ?? node.AllBelow<Component>(true).Find(type.IsInstanceOfType)) is { } component) return component;
            Log.Error($"{where}: {path} has no {type.Name}");
            return null;
        }
    }

    public sealed class NodeAt(Member? member, int index) : Filling(member)
    {
        public override object Make(Site site) => site.Nodes[index];
    }

    public sealed class ComponentAt(Member? member, int index) : Filling(member)
    {
        public override object Make(Site site) => site.Components[index];
    }

    public sealed class List(Member? member, Type type, Type item, Filling[] items) : Filling(member)
    {
        public override object Make(Site site)
        {
            IList list = Values.MakeList(type, item, items.Length);
            for (var i = 0; i < items.Length; i++) list[i] = items[i].Make(site);
            return list;
        }

        public override void LoadAssets()
        {
            foreach (var item in items) item.LoadAssets();
        }
    }

    /// <summary>The fields of a record. One that its class leaves empty is made only if the layout has something for it.</summary>
    public sealed class Record(Member? member, Type type, bool needed, Filling[] fields) : Filling(member)
    {
        public override void Into(object owner, Site site)
        {
            var record = Member!.Get(owner);
            if (record == null && !needed) return;
            record ??= Activator.CreateInstance(type)!;
            foreach (var field in fields) field.Into(record, site);
            Member.Set(owner, record);
        }

        public override object Make(Site site)
        {
            var record = Activator.CreateInstance(type)!;
            foreach (var field in fields) field.Into(record, site);
            return record;
        }

        public override void LoadAssets()
        {
            foreach (var field in fields) field.LoadAssets();
        }
    }

    /// <summary>Calls wired to an event.</summary>
    public sealed class Event(Member member, Event.Call[] calls) : Filling(member)
    {
        /// <summary>Without a component the nearest one of the method's class above the owner is looked for when the event comes.</summary>
        public readonly record struct Call(int Component, MethodInfo Method, object? Argument, bool HasArgument);

        public override void Into(object owner, Site site)
        {
            if (Member!.Get(owner) is not IWired wired) Member.Set(owner, wired = (IWired)Activator.CreateInstance(Member.Type)!);
            foreach (var call in calls)
            {
                var above = call.Component < 0;
                wired.Wire(new(above ? (EngineObject)owner : site.Components[call.Component], call.Method, call.Argument, call.HasArgument, above));
            }
        }

        public override object? Make(Site site) => null;
    }
}
