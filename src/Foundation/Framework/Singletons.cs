namespace Tollbeck
{
    /// <summary>A plain object of which each run of the game has one, made at its first use.</summary>
    public abstract class Singleton<T>
        where T : Singleton<T>, new()
    {
        public static T Instance => App.Current.Single<T>();
    }

    /// <summary>
    /// A component of which the loaded scenes hold one. It is found, never made; a second one removes itself and leaves
    /// its object alone.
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
    /// <summary>A manager with an object of its own that outlives every scene. It is made at its first use.</summary>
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

        /// <summary>Lets go of the manager; the next use makes a fresh one.</summary>
        public static void OnDestroy()
        {
            Held.Current.Alive()?.Object.Destroy();
            Held.Current = null;
        }

        protected virtual void OnInit() { }
    }

    /// <summary>A plain object that a feature makes and lets go of at set points.</summary>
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
