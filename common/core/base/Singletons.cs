namespace TeeSurge;

/// <summary>A manager in the scene, found or made on first use. One that was made survives scene changes.</summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    static T? _instance;
    static bool isShuttingDown;

    static MonoSingleton() => Loop.Resetting += () =>
    {
        _instance = null;
        isShuttingDown = false;
    };

    /// <summary>None while the game is quitting and there is no instance any more.</summary>
    public static T instance
    {
        get
        {
            if (_instance) return _instance;
            if (isShuttingDown)
            {
                Log.Info("Singleton called after Destroy!!!: " + typeof(T).FullName);
                return null!;
            }
            _instance = Node.FindAny<T>();
            if (_instance) return _instance;
            var node = new Node("@" + typeof(T).FullName);
            Node.Keep(node);
            return _instance = node.Add<T>();
        }
    }

    /// <summary>Whether there is one, without making it.</summary>
    public static bool aExists => _instance;

    public virtual void Create() { }

    public static void Destroy()
    {
        if (_instance) DestroyNow(_instance.Node);
    }

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(_instance, this)) _instance = null;
    }

    protected override void WhenQuitting() => isShuttingDown = true;
}

/// <summary>A plain object of which there is one.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static T? _instance;
    static Singleton() => Loop.Resetting += () => _instance = null;
    public static T instance => _instance ??= new();
}

/// <summary>A component that only the scene makes; asked from several threads.</summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>
{
    static readonly Lock _lock = new();
    static T? _instance;
    static bool applicationIsQuitting;

    static SingletonMono() => Loop.Resetting += () =>
    {
        _instance = null;
        applicationIsQuitting = false;
    };

    public static T? Instance
    {
        get
        {
            if (applicationIsQuitting)
            {
                Log.Info("is quitting ?");
                return null;
            }
            lock (_lock)
            {
                if (_instance) return _instance;
                var all = Node.FindAll<T>();
                if (all.Length > 1)
                    Log.Warning("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
                return _instance = all.FirstOrDefault();
            }
        }
        set => _instance = value;
    }

    protected override void WhenQuitting() => applicationIsQuitting = true;
}

/// <summary>A manager that a scene brings along: the first one stays for good, later ones destroy themselves.</summary>
public abstract class KeptSingleton<T> : Component where T : KeptSingleton<T>
{
    public static T? sMain { get; protected set; }
    public static T? main => sMain;

    static KeptSingleton() => Loop.Resetting += () => sMain = null;

    protected sealed override void WhenCreated()
    {
        if (sMain && !ReferenceEquals(sMain, this))
        {
            Destroy(Node);
            Node.Active = false;
            return;
        }
        sMain = (T)this;
        if (Node.Parent == null) Node.Keep(Node);
        OnCreate();
    }

    protected override void WhenDestroyed()
    {
        if (!ReferenceEquals(sMain, this)) return;
        OnRemove();
        sMain = null;
    }

    /// <summary>Runs for the instance that stays.</summary>
    protected virtual void OnCreate() { }
    protected virtual void OnRemove() { }
}
