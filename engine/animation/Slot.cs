/*
 * Gives animated values of different types one face: a Vector4 for numbers, an object for the
 * rest. Make picks Number for the types in the table and Thing for others, and both keep the value
 * they find when they are made, which Restore puts back. A blend needs BeginBlend before the first
 * write, because Track mixes from From. Both kinds of Write leave the owner's setter alone while
 * it already has the value.
 */
using System.Numerics;

namespace Engine;

/// <summary>One value of one node or component that animations write.</summary>
abstract class Slot(EngineObject owner)
{
    static readonly Dictionary<Type, Func<EngineObject, Member, int, Slot>> sKinds = new()
    {
        [typeof(float)] = Kind<float>(v => new(v), v => v.X),
        [typeof(int)] = Kind<int>(v => new(v), v => (int)MathF.Round(v.X)),
        [typeof(Vector2)] = Kind<Vector2>(v => new(v, 0, 0), v => new(v.X, v.Y)),
        [typeof(Vector3)] = Kind<Vector3>(v => new(v, 0), v => new(v.X, v.Y, v.Z)),
        [typeof(Vector4)] = Kind<Vector4>(v => v, v => v),
        [typeof(Color)] = Kind<Color>(v => v.Vector, Color.From),
        [typeof(ByteColor)] = Kind<ByteColor>(v => ((Color)v).Vector, v => Color.From(v)),
    };

    Vector4 mWritten, mReadBack;
    bool mKnown;

    public bool IsGone => !owner;

    /// <summary>The value at the start of a blend.</summary>
    public Vector4 From { get; private set; }

    public static bool Knows(Type type) => sKinds.ContainsKey(type);

    public static Slot Make(EngineObject owner, Member member, int part) =>
        sKinds.TryGetValue(member.Type, out var make) ? make(owner, member, part) : new Thing(owner, member);

    protected abstract Vector4 Get();
    protected abstract void Set(Vector4 value);
    public abstract void Restore();
    public virtual void Write(object? thing) { }

    public void BeginBlend() => From = Get();

    /// <summary>Leaves the owner alone while it still has what was written last.</summary>
    public void Write(Vector4 value)
    {
        // Compares the owner with what it gave back after the last write, not with the value
        // itself, since the conversion may change it: 2.4 written to an int reads back as 2 and
        // would otherwise be set in every frame. If other code changes the member, the two differ
        // and it is written again.
        if (mKnown && value == mWritten && Get() == mReadBack) return;
        Set(value);
        mWritten = value;
        mReadBack = Get();
        mKnown = true;
    }

    static Func<EngineObject, Member, int, Slot> Kind<T>(Func<T, Vector4> read, Func<Vector4, T> write) =>
        (owner, member, part) => new Number<T>(owner, Access<T>.To(member.Info), read, write, part);

    sealed class Number<T>(EngineObject owner, Access<T> access, Func<T, Vector4> read, Func<Vector4, T> write, int part) : Slot(owner)
    {
        readonly EngineObject mOwner = owner;
        /// <summary>
        /// Taken when the slot is made, so the slot has to exist before the first write, or Restore
        /// would bring back an animated value.
        /// </summary>
        readonly T mAuthored = access.Get(owner);

        protected override Vector4 Get()
        {
            var whole = read(access.Get(mOwner));
            // One part fills all four numbers, as Track does with a single curve, so From and the
            // new value can be mixed.
            return part < 0 ? whole : new(whole[part]);
        }

        protected override void Set(Vector4 value)
        {
            if (part >= 0)
            {
                // Reads the owner afresh, so animating x keeps whatever y and z are now.
                var whole = read(access.Get(mOwner));
                whole[part] = value.X;
                value = whole;
            }
            access.Set(mOwner, write(value));
        }

        public override void Restore()
        {
            if (part >= 0) Set(new(read(mAuthored)[part]));
            else access.Set(mOwner, mAuthored);
        }
    }

    /// <summary>A flag, a sprite, a text or the like: it changes from key to key.</summary>
    sealed class Thing(EngineObject owner, Member member) : Slot(owner)
    {
        readonly EngineObject mOwner = owner;
        readonly object? mAuthored = member.Get(owner);
        readonly Access<bool>? mFlag = member.Type == typeof(bool) ? Access<bool>.To(member.Info) : null;
        /// <summary>
        /// Steps arrive through the Write that takes an object, so there is no number to read or
        /// blend here.
        /// </summary>
        protected override Vector4 Get() => default;
        protected override void Set(Vector4 value) { }
        public override void Restore() => Write(mAuthored);
        public override void Write(object? thing)
        {
            // Resting clips write in every frame, and a boxed flag would be garbage each time.
            if (mFlag is { } flag && thing is bool value)
            {
                if (flag.Get(mOwner) != value) flag.Set(mOwner, value);
            }
            else if (!Equals(member.Get(mOwner), thing)) member.Set(mOwner, thing);
        }
    }
}
