namespace Tollbeck
{
    /// <summary>A plain object that exists once in each run of the game. It is made at its first use.</summary>
    public abstract class Singleton<T>
        where T : Singleton<T>, new()
    {
        public static T Instance => App.Current.Single<T>();
    }

    /// <summary>
    /// A component that exists at most once in the loaded scenes. It is never made here; a second one removes itself but leaves its object.
    /// </summary>
    public abstract class SingletonComponent<T> : Component
        where T : SingletonComponent<T>
    {
        sealed class Holder
        {
            public T? Current;
        }

        static Holder Held => App.Current.Single<Holder>();

        public static T? Instance => Held.Current ??= App.Current.Scenes.Find<T>();

        protected override void OnCreated()
        {
            var held = Held;
            held.Current ??= (T)this;
            if (held.Current != this)
                Destroy();
        }

        protected override void OnDestroyed()
        {
            if (Held.Current == this)
                Held.Current = null;
        }
    }
}

namespace QV
{
    /// <summary>A manager component that outlives every scene on an object of its own. It is made at its first use.</summary>
    public abstract class QVSingletonComponent<T> : Component
        where T : QVSingletonComponent<T>, new()
    {
        sealed class Holder
        {
            public T? Current;
        }

        static Holder Held => App.Current.Single<Holder>();

        public static T Instance
        {
            get
            {
                var held = Held;
                if (held.Current.Alive() is { } current)
                    return current;
                var made = new T();
                held.Current = made;
                new SceneObject(typeof(T).Name, made).Keep();
                made.OnInit();
                return made;
            }
        }

        /// <summary>Destroys the manager. The next use makes a new one.</summary>
        public static void OnDestroy()
        {
            Held.Current.Alive()?.Object.Destroy();
            Held.Current = null;
        }

        protected virtual void OnInit() { }
    }

    /// <summary>A plain object that a feature creates and releases explicitly.</summary>
    public abstract class SingletonManager<T>
        where T : SingletonManager<T>, new()
    {
        sealed class Holder
        {
            public T? Current;
        }

        public static T? Instance
        {
            get => App.Current.Single<Holder>().Current;
            set => App.Current.Single<Holder>().Current = value;
        }

        public static T CreateInstance() => Instance = new T();

        public void ReleaseInstance() => Instance = null;
    }
}
